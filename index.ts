import 'expo';

// Developer pages replace the till, and `npm start` connects a sample one to its terminal. No other build contains them.
if (process.env.EXPO_PUBLIC_PAGE === 'gallery') require('./dev/gallery');
else if (process.env.EXPO_PUBLIC_PAGE === 'bench') require('./dev/bench');
else {
  if (process.env.EXPO_PUBLIC_PAGE === 'sample') require('./dev/terminal/connectTill');
  require('./src/app/main');
}
