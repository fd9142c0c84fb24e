/** What a route throws to refuse a request with a text for the user. */
export class Refusal extends Error {
  constructor(message, status = 400) {
    super(message);
    this.status = status;
  }
}
