import { createNavigatorFactory, StackRouter, useNavigationBuilder } from '@react-navigation/native';
import type { createNativeStackNavigator } from '@react-navigation/native-stack';
import { StyleSheet, View } from 'react-native';

/**
 * A stack without headers or animations. The native stack's browser version would add its header,
 * `Animated` and the list components to the code that loads before the sign-in form.
 */
export const createAuthNavigator: typeof createNativeStackNavigator = createNavigatorFactory(PlainStack);

function PlainStack(props: Parameters<typeof useNavigationBuilder>[1]) {
  const { state, descriptors, NavigationContent } = useNavigationBuilder(StackRouter, props);
  return (
    <NavigationContent>
      {state.routes.map(({ key }, index) => (
        <View key={key} style={index === state.index ? styles.shown : styles.hidden}>
          {descriptors[key]?.render()}
        </View>
      ))}
    </NavigationContent>
  );
}

const styles = StyleSheet.create({ shown: { flex: 1 }, hidden: { display: 'none' } });
