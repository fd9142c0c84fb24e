import type { Restaurant } from '../place/Restaurant';

/** The platform hears that an order was accepted before its guest pays, and that a new one was rejected. */
export const checkPlatforms = ({ tickets, platformCalls }: Restaurant): string[] =>
  tickets.flatMap(({ integrationOrderId = '', ticketNumber, isCanceled }) => {
    if (!integrationOrderId) return [];
    const { id } = JSON.parse(integrationOrderId);
    const heard = platformCalls
      .filter((call) => JSON.stringify(call).includes(`"${id}"`) || call.path.includes(`/${id}/`))
      .map(({ path }) => path.replace(/.*\//, ''));
    const isRight = heard.includes('picked')
      ? new Set(heard).size === heard.length
      : isCanceled && heard.join() === 'unsupplied';
    return isRight
      ? []
      : [
          `platform: ${ticketNumber}${isCanceled ? ', cancelled,' : ''} heard ${heard.join(', ') || 'nothing'}`,
        ];
  });
