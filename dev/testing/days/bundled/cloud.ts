export { handle } from '../../../cloud/cloud';
export { worldNamed } from '../../../cloud/worlds';
export { onPush } from './hubs';
