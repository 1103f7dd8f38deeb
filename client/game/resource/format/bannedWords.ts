// Words that nobody may use in names and in the chat. They are given in upper case.

/** Upper case without changing how many characters there are, as a whole text may. */
const toUpper = (text: string): string =>
  text.replace(/./gs, one => (one.toUpperCase().length === 1 ? one.toUpperCase() : one));

/** The mask itself would never come to an end. */
const isWord = (word: string): boolean => word !== "" && word !== "*";

export function hasBannedWord(text: string, words: readonly string[]): boolean {
  const upper = toUpper(text);
  return words.some(word => isWord(word) && upper.includes(word));
}

/** Puts one "*" in the place of each banned word. */
export function maskBannedWords(text: string, words: readonly string[]): string {
  let result = text;
  let upper = toUpper(text);
  for (const word of words.filter(isWord))
    for (let at = upper.indexOf(word); at >= 0; at = upper.indexOf(word)) {
      upper = `${upper.slice(0, at)}*${upper.slice(at + word.length)}`;
      result = `${result.slice(0, at)}*${result.slice(at + word.length)}`;
    }
  return result;
}
