const escapes: Record<string, string> = {
  "&": "&amp;",
  "<": "&lt;",
  ">": "&gt;",
  '"': "&quot;",
  "'": "&#39;",
  "{": "&#123;",
  "}": "&#125;",
};

/** One character of a text that may be escaped already. */
const character = /&(?:amp|lt|gt|quot|#39|#47|#123|#125);|./gsu;

/** The characters of a text as a reader counts them: an escaped one is one. */
export const characters = (text: string): string[] => text.match(character) ?? [];

/**
 * Makes a text show as it stands within markup, that of tables included, in which "/n" breaks the line. What is escaped
 * already stays, since chat texts pass here twice.
 */
export const escapeMarkup = (text: string): string =>
  text.replace(character, one => escapes[one] ?? one).replaceAll("/n", "&#47;n");

const typed = new Map([["&#47;", "/"], ...Object.entries(escapes).map(([one, escaped]) => [escaped, one] as const)]);

/** What a player has typed, from an escaped text. */
export const unescapeMarkup = (text: string): string => text.replace(character, one => typed.get(one) ?? one);
