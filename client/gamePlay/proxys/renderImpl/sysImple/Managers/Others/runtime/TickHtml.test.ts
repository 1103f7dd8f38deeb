/*
 * Moves the timer on by one period at a time and collects each change of the text, to compare the
 * whole sequence.
 */
import { expect, test } from "vitest";
import { HtmlText } from "#engine/text/HtmlText";
import { pass } from "#test/kit/screens";
import { TickHtml } from "./TickHtml";

test("a rich text is written letter by letter, equal runs too", () => {
  const owner = new HtmlText();
  const ticker = new TickHtml();
  ticker.owner = owner;
  const full = "<span color='#f00'>哈哈</span><br/><span>哈哈&amp;</span>";
  // `tickHtml` returns nothing, hence the slice below, but has written the first character before
  // `owner.html` is read.
  const seen = [ticker.tickHtml(full), owner.html];
  while (owner.html !== full && seen.length < 20) {
    pass(30);
    if (owner.html !== seen.at(-1)) seen.push(owner.html);
  }
  expect(seen.slice(1)).toEqual([
    "<span color='#f00'>哈</span><br/><span></span>",
    "<span color='#f00'>哈哈</span><br/><span></span>",
    "<span color='#f00'>哈哈</span><br/><span>哈</span>",
    "<span color='#f00'>哈哈</span><br/><span>哈哈</span>",
    full,
  ]);
});
