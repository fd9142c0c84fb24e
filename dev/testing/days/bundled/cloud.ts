export { handle } from '../../../cloud/cloud';
export { platformCommands } from '../../../cloud/platforms/commands';
export { worldNamed } from '../../../cloud/worlds';
export { onPush } from './hubs';
