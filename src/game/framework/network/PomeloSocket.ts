/** Holds the place of a second kind of socket. */
export class PomeloSocket {
  _url = '';
}
