import { InputNoticeContext } from './inputNotice';
import { TextField, type TextFieldProps } from './TextField';

interface SearchFieldProps extends TextFieldProps {
  value: string;
  onChangeText: (text: string) => void;
  placeholder: string;
}

/** A search text is no input that a dialog would have to keep. */
export const SearchField = (field: SearchFieldProps) => (
  <InputNoticeContext value={ignore}>
    <TextField
      icon="Search"
      autoCorrect={false}
      autoCapitalize="none"
      returnKeyType="search"
      onClear={() => field.onChangeText('')}
      {...field}
    />
  </InputNoticeContext>
);

const ignore = () => {};
