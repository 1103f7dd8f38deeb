/*
 * Checks how the board takes in a full state and then single results, without any window.
 */
import { expect, test } from "vitest";
import { AdventureEvents } from "#client/gamePlay/rules/diceBoard";
import { board } from "./board";

/**
 * Cell indices count from 1 as in the server's messages, while the board's places count from 0.
 */
const event = (cellindex: number, eventtype: number, bprocess = false) => ({
  cellindex,
  eventtype,
  param1: 0,
  bprocess,
});
const { SHOP, BOX } = AdventureEvents;

test("the server may tell of some cells only, in any order", () => {
  const state = { finishedrounds: 0, roundprizegot: [], daydicecount: 0 };
  board.takeState({ ...state, curcellindex: 0, eventsinfo: [event(9, BOX), event(3, SHOP)] });
  // Cells 3 and 9 are therefore found at 2 and 8.
  const types = () => [board.place, board.cells[2].eventtype, board.cells[8].eventtype, board.cells.length];
  expect(types()).toEqual([0, SHOP, BOX, 26]);

  const result = {
    ...state,
    opttype: 0,
    param1: 0,
    param2: 0,
    errcode: 0,
    newmapevents: [],
  } as never as netData.pbFAOperateRet;
  board.takeResult({ ...result, curcellindex: 3, celleventDetail: event(3, SHOP, true) });
  expect([types(), board.here?.bprocess]).toEqual([[2, SHOP, BOX, 26], true]);
  // A result with index 0 names no cell, so the figure stays at place 2.
  board.takeResult({ ...result, curcellindex: 0 });
  expect([board.place, board.here?.bprocess]).toEqual([2, true]);
});
