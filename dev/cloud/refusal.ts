/** Thrown by a route to reject the request with an HTTP status and a message for the user. */
export class Refusal extends Error {
  constructor(
    message: string,
    readonly status = 400,
  ) {
    super(message);
  }
}
