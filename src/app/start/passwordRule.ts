const symbols = '!~_.#$%^&*?()`@';
const allowed = /^[A-Za-z0-9!~_.#$%^&*?()`@]{8,}$/;
const kinds = [/[A-Z]/, /[a-z]/, /[0-9]/];

/** The login field takes no more, so that a longer password would lock its owner out. */
export const PASSWORD_LENGTH = 20;

/** Whether a password is strong enough to log in with: 8 characters of three kinds. */
export const passwordPasses = (password: string): boolean => {
  const hasSymbol = [...password].some((character) => symbols.includes(character));
  return allowed.test(password) && kinds.filter((kind) => kind.test(password)).length + Number(hasSymbol) >= 3;
};
