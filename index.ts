import 'expo';

// The setting shows a developer page instead of the till, or connects it to the stand-in terminal. A build without the
// setting contains neither.
if (process.env.EXPO_PUBLIC_PAGE === 'gallery') require('./dev/gallery');
else if (process.env.EXPO_PUBLIC_PAGE === 'bench') require('./dev/bench');
else {
  if (process.env.EXPO_PUBLIC_PAGE === 'sample') require('./dev/terminal/connectTill');
  require('./src/app/main');
}
