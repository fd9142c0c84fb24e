/*
 * Holds the form state of the sign-in pages in one store slice, with the setters that change it.
 * Simple fields get generated setters; those that touch several fields or merge partial objects
 * are written out as recipes that modify the state they receive. A single object of empty forms
 * serves both as the initial state and as the target of the resets. Screens subscribe to one
 * page's form and call the setters, mostly from functions outside the components.
 */
import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { fieldReset } from '@/core/store/fieldSetters';
import { memberSetters } from '@/core/store/memberSetters';

/**
 * Messages by field name; a missing or `undefined` entry means no error.
 */
type Texts = Record<string, string | undefined>;

/**
 * The one list of registration fields. Values and touched flags are both built from it, and the
 * field type is derived from it, so a new field is added here.
 */
const perRegisterField = <Value>(value: Value) => ({
  companyName: value,
  fullName: value,
  phoneNumber: value,
  email: value,
  password: value,
});
/**
 * Derived from the returned object, so it cannot drift from the fields above.
 */
export type RegisterField = keyof ReturnType<typeof perRegisterField>;

/** Each flag is true while its rule is broken. */
const NO_RULE_BROKEN = {
  minLength: false,
  maxLength: false,
  noUpperCase: false,
  noLowerCase: false,
  noDigit: false,
};

/**
 * The resets use these same objects again, so their contents must stay empty for as long as the
 * app runs. The rule flags start as not broken even though an empty password meets no rule;
 * readers have to test for the empty password themselves.
 */
const EMPTY_FORMS = {
  authLoginPageForm: {
    email: '',
    password: '',
    showPassword: false,
    /** True while `password` comes from the remembered login and was not typed. */
    isPasswordRemembered: false,
    /** The demo account's user name is exempt from the e-mail format rule. */
    isDemo: false,
    isInitialized: false,
    isLoading: false,
    errors: {} as Texts,
    emailFocused: false,
    passwordFocused: false,
  },
  authRegisterPageForm: {
    form: perRegisterField(''),
    touched: perRegisterField(false),
    fieldErrors: {} as Texts,
    passwordVisible: false,
    focusedField: null as RegisterField | null,
    ...NO_RULE_BROKEN,
  },
  authForgotPasswordPageForm: {
    email: '',
    emailError: null as string | null,
    emailFocused: false,
    successMessage: null as string | null,
    /** Seconds until another e-mail can be requested. */
    countdown: 0,
  },
  authAdminLoginPageForm: { isInitialized: false },
  authSliderState: { activeIndex: 0 },
};
/**
 * Taken from the initial values, which is why the `null` and `{}` entries above carry casts:
 * without them the type would allow nothing else.
 */
type AuthForms = typeof EMPTY_FORMS;

const PREFIXES = ['authForm', 'Auth'] as const;

/** Form state of the sign-in, registration and forgotten-password screens. */
export const createAuthFormSlice = (set: StoreSet<AuthForms>) => {
  // Gives each handwritten change an action name under `authForm/`, matching the names passed to
  // the resets.
  const change = (label: string, recipe: (forms: AuthForms) => void) =>
    set(recipe, false, `authForm/${label}`);
  // Builds a setter that merges a partial object into the part returned by `find`. Keys left out
  // keep their values, while a key given as `undefined` overwrites, which is how single errors are
  // cleared. `find` must return the object inside the state; a copy would take the change and lose
  // it.
  const merger =
    <Part extends object>(label: string, find: (forms: AuthForms) => Part) =>
    (part: Partial<Part>) =>
      change(label, (forms) => void Object.assign(find(forms), part));

  return {
    ...EMPTY_FORMS,

    // Keeps `isDemo` in step with the text on each keystroke. Only the exact text "admin" sets it,
    // so "admin1" or "Admin" switches it off again.
    setAuthLoginPageEmail: (email: string) =>
      change('setLoginPageEmail', ({ authLoginPageForm }) => {
        authLoginPageForm.email = email;
        authLoginPageForm.isDemo = email === 'admin';
      }),
    // Any password set through here counts as typed. Code that fills in a remembered one must
    // therefore set `isPasswordRemembered` after this call, not before it.
    setAuthLoginPagePassword: (password: string) =>
      change('setLoginPagePassword', ({ authLoginPageForm }) => {
        authLoginPageForm.password = password;
        authLoginPageForm.isPasswordRemembered = false;
      }),
    ...memberSetters(set, PREFIXES, 'authLoginPageForm', {
      setAuthLoginPageIsPasswordRemembered: 'isPasswordRemembered',
      setAuthLoginPageIsDemo: 'isDemo',
      setAuthLoginPageIsInitialized: 'isInitialized',
      setAuthLoginPageIsLoading: 'isLoading',
      setAuthLoginPageErrors: 'errors',
      setAuthLoginPageEmailFocused: 'emailFocused',
      setAuthLoginPagePasswordFocused: 'passwordFocused',
    }),
    toggleAuthLoginPageShowPassword: () =>
      change('toggleLoginPageShowPassword', ({ authLoginPageForm }) => {
        authLoginPageForm.showPassword = !authLoginPageForm.showPassword;
      }),
    updateAuthLoginPageErrors: merger('updateLoginPageErrors', (forms) => forms.authLoginPageForm.errors),
    resetAuthLoginPageForm: fieldReset(set, 'authForm/resetLoginPageForm', {
      authLoginPageForm: EMPTY_FORMS.authLoginPageForm,
    }),

    ...memberSetters(set, PREFIXES, 'authRegisterPageForm', { setAuthRegisterFocusedField: 'focusedField' }),
    setAuthRegisterFormField: merger('setRegisterFormField', (forms) => forms.authRegisterPageForm.form),
    setAuthRegisterFormTouched: merger(
      'setRegisterFormTouched',
      (forms) => forms.authRegisterPageForm.touched,
    ),
    setAuthRegisterFormErrors: merger(
      'setRegisterFormErrors',
      (forms) => forms.authRegisterPageForm.fieldErrors,
    ),
    // The flags lie directly on the page object beside `form` and `touched`, so they are merged
    // there. Passing the complete set replaces each earlier result, including rules that are now
    // met.
    setAuthRegisterPasswordCriteria: (broken: typeof NO_RULE_BROKEN) =>
      change(
        'setRegisterPasswordCriteria',
        (forms) => void Object.assign(forms.authRegisterPageForm, broken),
      ),
    toggleAuthRegisterPasswordVisible: () =>
      change('toggleRegisterPasswordVisible', ({ authRegisterPageForm }) => {
        authRegisterPageForm.passwordVisible = !authRegisterPageForm.passwordVisible;
      }),
    resetAuthRegisterPageForm: fieldReset(set, 'authForm/resetRegisterPageForm', {
      authRegisterPageForm: EMPTY_FORMS.authRegisterPageForm,
    }),

    ...memberSetters(set, PREFIXES, 'authForgotPasswordPageForm', {
      setAuthForgotPasswordEmail: 'email',
      setAuthForgotPasswordEmailError: 'emailError',
      setAuthForgotPasswordEmailFocused: 'emailFocused',
      setAuthForgotPasswordSuccessMessage: 'successMessage',
      setAuthForgotPasswordCountdown: 'countdown',
    }),
    decrementAuthForgotPasswordCountdown: () =>
      change('decrementForgotPasswordCountdown', ({ authForgotPasswordPageForm }) => {
        // Stops at zero, so a late tick after a reset cannot make the countdown negative.
        if (authForgotPasswordPageForm.countdown > 0) authForgotPasswordPageForm.countdown -= 1;
      }),
    resetAuthForgotPasswordPageForm: fieldReset(set, 'authForm/resetForgotPasswordPageForm', {
      authForgotPasswordPageForm: EMPTY_FORMS.authForgotPasswordPageForm,
    }),

    ...memberSetters(set, PREFIXES, 'authAdminLoginPageForm', {
      setAuthAdminLoginPageIsInitialized: 'isInitialized',
    }),
    resetAuthAdminLoginPageForm: fieldReset(set, 'authForm/resetAdminLoginPageForm', {
      authAdminLoginPageForm: EMPTY_FORMS.authAdminLoginPageForm,
    }),

    ...memberSetters(set, 'authForm', 'authSliderState', { setAuthSliderActiveIndex: 'activeIndex' }),
    // Wraps to the first slide after the last: with 3 slides the index runs 0, 1, 2, 0.
    // `slideCount` must be at least 1, because a remainder by zero is `NaN`.
    cycleAuthSliderNext: (slideCount: number) =>
      change('cycleAuthSliderNext', ({ authSliderState }) => {
        authSliderState.activeIndex = (authSliderState.activeIndex + 1) % slideCount;
      }),
    resetAuthSlider: fieldReset(set, 'authForm/resetAuthSlider', {
      authSliderState: EMPTY_FORMS.authSliderState,
    }),
  };
};

/**
 * The list is derived from the initial state, so a form added there is covered without a change
 * here.
 */
export const useAuthFormStore = createZopStore('authForm', createAuthFormSlice, {
  excludedFields: Object.keys(EMPTY_FORMS),
});
