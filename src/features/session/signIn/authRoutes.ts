import { useNavigation } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';

export type AuthRoutes = { Login: undefined; ForgotPassword: undefined; Register: undefined };

export const useAuthNavigation = () => useNavigation<NativeStackNavigationProp<AuthRoutes>>();
