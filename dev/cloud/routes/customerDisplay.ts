/*
 * Serves the settings and campaign images of a branch's customer display. The display is one
 * object on the restaurant, created by the first request that changes it, and changes are made on
 * that object in place. Images are added, reordered and deleted through routes of their own, while
 * the general update can edit images that are already stored.
 */
import { randomUUID } from 'node:crypto';
import { removeWhere } from '../collection';
import { recordOf, restaurantOf } from '../restaurants';
import { type Context, get, route } from '../route';

const PATH = 'backoffice/v1/branches/screen';

/** The texts, sizes and logo are stored as they are sent. */
export interface CustomerDisplay {
  id: string;
  branchId?: string;
  images: CampaignImage[];
}

interface CampaignImage {
  id: string;
  imageUrl: string;
  imageName: string;
  imageOrder: number;
}

/**
 * The image arrives as base64 text and is turned into an `imageUrl` before it is stored.
 */
type Upload = Pick<CampaignImage, 'imageName' | 'imageOrder'> & { image: string };

export const customerDisplayRoutes = [
  get(PATH, (context) => restaurantOf(context).customerDisplay),
  route<Pick<CustomerDisplay, 'images'>>('PUT', PATH, (context) => {
    const display = displayOf(context);
    // Merges each sent image over its stored one, so members that were not sent, such as
    // `imageUrl`, survive. An unknown id is refused, and an image missing from the list is
    // dropped.
    const images = context.body.images.map((sent) => ({
      ...recordOf(display.images, sent.id, 'Resim'),
      ...sent,
    }));
    // The merged images come last so that they win over the raw ones in the body.
    return Object.assign(display, context.body, { images });
  }),
  route('PATCH', PATH, (context) => Object.assign(displayOf(context), context.body)),
  route<Upload>('POST', `${PATH}/images`, (context) => {
    const { image, ...members } = context.body;
    // The stand-in serves no files, so the address holds the image itself.
    const imageUrl = `data:image/${image.startsWith('/9j/') ? 'jpeg' : 'png'};base64,${image}`;
    const stored = { ...members, id: randomUUID(), branchId: context.branchId, imageUrl };
    displayOf(context).images.push(stored);
    return stored;
  }),
  route<{ images: { imageId: string; order: number }[] }>('PUT', `${PATH}/images/reorder`, (context) => {
    const { images } = displayOf(context);
    // Positions are sent from 0 and stored from 1: `order` 0 becomes `imageOrder` 1. Images that
    // are not named keep their number.
    for (const { imageId, order } of context.body.images)
      recordOf(images, imageId, 'Resim').imageOrder = order + 1;
    // Sorts the stored array itself, so later reads return the images in the new order.
    images.sort((a, b) => a.imageOrder - b.imageOrder);
    return true;
  }),
  route('DELETE', `${PATH}/images/:id`, (context) => {
    const { images } = displayOf(context);
    const image = recordOf(images, context.param('id'), 'Resim');
    removeWhere(images, (other) => other === image);
    return true;
  }),
];

/**
 * Use this for changes, since it creates the display when there is none. Reading the display goes
 * to the restaurant directly and leaves it uncreated.
 */
function displayOf(context: Context): CustomerDisplay {
  const restaurant = restaurantOf(context);
  restaurant.customerDisplay ??= { id: randomUUID(), branchId: context.branchId, images: [] };
  return restaurant.customerDisplay;
}
