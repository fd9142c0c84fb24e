import 'expo';

// Developer pages replace the till; a build without the setting does not contain them.
if (process.env.EXPO_PUBLIC_PAGE === 'gallery') require('./dev/gallery');
else if (process.env.EXPO_PUBLIC_PAGE === 'bench') require('./dev/bench');
else require('./src/app/main');
