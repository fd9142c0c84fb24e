/** In a browser the query cache listens to the online and offline events itself. */
export function followNetwork(): void {}
