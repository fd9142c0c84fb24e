import { LayoutAnimation } from 'react-native';

/** Animates the next layout change, such as a row that opens. Does nothing in the browser. */
export const animateNextLayout = () =>
  LayoutAnimation.configureNext(LayoutAnimation.create(250, 'easeInEaseOut', 'opacity'));
