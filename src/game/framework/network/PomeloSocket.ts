/** Placeholder for a second type of socket. */
export class PomeloSocket {
  _url = '';
}
