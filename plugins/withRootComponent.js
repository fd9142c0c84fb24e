const { withMainActivity } = require('expo/config-plugins');

const TEMPLATE = 'getMainComponentName(): String = "main"';

/** Sets the root component's name, which must match the one registered in src/app/main.ts. */
module.exports = (config, name) =>
  withMainActivity(config, (activity) => {
    const { contents } = activity.modResults;
    const named = TEMPLATE.replace('main', name);
    if (!contents.includes(TEMPLATE) && !contents.includes(named)) {
      throw new Error('getMainComponentName was not found in MainActivity; the template has changed');
    }
    activity.modResults.contents = contents.replace(TEMPLATE, named);
    return activity;
  });
