/** One demand on new passwords: a text key that names it, and how much of it. */
export interface PasswordRule {
  key: string;
  val: string | number;
}

const counts: Record<string, RegExp> = {
  passwordLength: /./gsu,
  passwordDigits: /\p{N}/gu,
  passwordCapitals: /\p{Lu}/gu,
  passwordSymbols: /[^\p{L}\p{N}\s]/gu,
};

/** Does the password do as the rule says? Undefined: only the server can tell. */
export function follows({ key, val }: PasswordRule, password: string): boolean | undefined {
  return counts[key] && (password.match(counts[key])?.length ?? 0) >= Number(val);
}

/** What keeps the form from being sent, as a text key. */
export function passwordProblem(form: { old: string; new: string; again: string }, rules: PasswordRule[]): string | undefined {
  if (!form.old || !form.new || !form.again) return 'passwordMissing';
  if (rules.some(rule => follows(rule, form.new) === false)) return 'passwordBreaksRules';
  if (form.new === form.old) return 'passwordUnchanged';
  if (form.new !== form.again) return 'passwordsNotEqual';
  return undefined;
}
