import type { Restaurant } from '../place/Restaurant';

/** The platform hears once that an order was accepted, or else only that a new one was rejected. */
export const checkPlatforms = ({ tickets, platformCalls }: Restaurant): string[] =>
  tickets.flatMap(({ integrationOrderId, ticketNumber, isCanceled }) => {
    if (!integrationOrderId) return [];
    const { id } = JSON.parse(integrationOrderId);
    const calls = platformCalls.filter((call) => JSON.stringify(call).includes(id));
    const heard = calls.map(({ path }) => path.split('/').at(-1));
    const isRight = heard.includes('picked')
      ? new Set(heard).size === heard.length
      : isCanceled && heard.join() === 'unsupplied';
    return isRight ? [] : [`platform: ${ticketNumber} heard ${heard.join(', ') || 'nothing'}`];
  });
