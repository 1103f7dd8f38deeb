/*
 * Runs each state, with and without other words, through one shared button and dot, and sums up
 * the result in a short string.
 */
import { expect, test } from "vitest";
import { Container } from "#engine/Container";
import { Button } from "#engine/controls/Button";
import { claimState, showClaim } from "./showClaim";

const button = new Button();
const dot = new Container();

test.each([
  [claimState(false, false), {}, "前往 blue_small"],
  [claimState(false, false), { wait: "未达成" }, "未达成 red_small off"],
  [claimState(true, false), { wait: "未达成" }, "领取 red_small dot"],
  [claimState(true, true), {}, "已领取 red_small off"],
  [claimState(false, true), { claimed: "已完成" }, "已完成 red_small off"],
])("a reward that is %s, with the words %o, shows %s", (state, words, look) => {
  // Starting from orange shows that the colour is replaced each time while the size stays in the
  // name.
  button.skin = "ui/baseUI/sbtn_orange_small.png";
  showClaim(button, dot, state, words);
  const { label, skin, disabled } = button;
  // Runs up to the dot of the extension, so `_small` is included.
  const colour = skin.match(/sbtn_(\w+)/)![1];
  expect([label, colour, disabled && "off", dot.visible && "dot"].filter(Boolean).join(" ")).toBe(look);
});
