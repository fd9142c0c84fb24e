const { withMainActivity } = require('expo/config-plugins');

const TEMPLATE = 'getMainComponentName(): String = "main"';

/** The name under which src/app/main.ts registers the application. */
module.exports = (config, name) =>
  withMainActivity(config, (activity) => {
    const { contents } = activity.modResults;
    const named = TEMPLATE.replace('main', name);
    if (!contents.includes(TEMPLATE) && !contents.includes(named)) {
      throw new Error('MainActivity no longer tells its root component the way this plugin expects');
    }
    activity.modResults.contents = contents.replace(TEMPLATE, named);
    return activity;
  });
