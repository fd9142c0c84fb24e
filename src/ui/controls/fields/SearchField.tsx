import { TextField, type TextFieldProps } from './TextField';

interface SearchFieldProps extends TextFieldProps {
  value: string;
  onChangeText: (text: string) => void;
  placeholder: string;
}

export const SearchField = (field: SearchFieldProps) => (
  <TextField
    icon="Search"
    autoCorrect={false}
    autoCapitalize="none"
    returnKeyType="search"
    onClear={() => field.onChangeText('')}
    {...field}
  />
);
