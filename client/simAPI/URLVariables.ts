/** The parameters of an address query such as "a=1&b=2". A later one replaces an earlier one of the same name. */
export class URLVariables extends Map<string, string> {
  constructor(query: string) {
    super();
    for (const piece of query.split("&")) {
      // a value ends at a second "="
      const [name, value = ""] = piece.split("=");
      this.set(name, unescapeText(value));
    }
  }

  /** A parameter of the page's own address, as it stands there; empty without one. */
  static getQueryString(name: string): string {
    const pieces = location.search.replace("?", "").split("&");
    return pieces.map(piece => piece.split("=")).find(([key]) => key === name)?.[1] ?? "";
  }
}

/** Each %XX and %uXXXX stands for the character of that code; nothing is read as UTF-8. */
function unescapeText(text: string): string {
  return text.replace(/%u([0-9a-f]{4})|%([0-9a-f]{2})/gi, (_, long?: string, short?: string) =>
    String.fromCharCode(Number.parseInt(long ?? short ?? "", 16)),
  );
}
