/** Vietnamese words that consist of several syllables. Only words on cards and in goals are listed. */
const VIETNAMESE_COMPOUND_WORD_REGEX_SOURCE = [
  'sát thương|hồi chiêu|số đạn|lượt đánh|xuyên thấu|cường hóa|tiến hóa|vũ khí|ba lô|ngăn phụ',
  'uy lực|phân thân|thần tốc|liên hoàn|tăng tốc|trợ lực|bậc thầy|liên thanh|phía trước|bên cạnh',
  'chí mạng|tỉ lệ|liên tục|kẻ địch|bất ngờ|mũi tên|dao găm|găng đấm|phi tiêu',
  '1 lần|\\d ô|\\d món|cấp \\d',
].join('|');
const VIETNAMESE_COMPOUND_WORD_PATTERN = new RegExp(
  `(?<!\\p{L})(?:${VIETNAMESE_COMPOUND_WORD_REGEX_SOURCE})(?!\\p{L})`,
  'giu',
);

/**
 * Prevents line breaks within Vietnamese words. Vietnamese separates syllables with spaces, which this function
 * replaces with non-breaking spaces.
 */
export const preventLineBreaksInWords = (text: string): string =>
  text.replace(VIETNAMESE_COMPOUND_WORD_PATTERN, (word) => word.replace(' ', '\u00a0'));
