const symbols = '!~_.#$%^&*?()`@';
const allowed = /^[A-Za-z0-9!~_.#$%^&*?()`@]{8,}$/;
const kinds = [/[A-Z]/, /[a-z]/, /[0-9]/];

/** The limit of the login field. Users with a longer password couldn't log in. */
export const PASSWORD_LENGTH = 20;

/** Whether a password is strong enough: at least 8 characters, of three kinds. */
export const passwordPasses = (password: string): boolean => {
  const hasSymbol = [...password].some((character) => symbols.includes(character));
  return allowed.test(password) && kinds.filter((kind) => kind.test(password)).length + Number(hasSymbol) >= 3;
};
