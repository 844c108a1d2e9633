/** The words that cards and goals are made of. */
const WORDS = [
  'sát thương|hồi chiêu|số đạn|lượt đánh|xuyên thấu|cường hóa|tiến hóa|vũ khí|ba lô|ngăn phụ',
  'uy lực|phân thân|thần tốc|liên hoàn|tăng tốc|trợ lực|bậc thầy|liên thanh|phía trước|bên cạnh',
  'chí mạng|tỉ lệ|liên tục|kẻ địch|mũi tên|dao găm|găng đấm|phi tiêu|1 lần|cấp \\d',
].join('|');
const WORD = new RegExp(`(?<!\\p{L})(?:${WORDS})(?!\\p{L})`, 'giu');

/** Vietnamese writes its syllables apart: a hard blank holds those of a word on one line. */
export const keepWords = (text: string): string => text.replace(WORD, (word) => word.replace(' ', '\u00a0'));
