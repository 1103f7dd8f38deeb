// Draws the motions of models, moment by moment: node --import tsx builder/models/sheet.ts avatar/1001 out.png [idle,attack]
import { writeFileSync } from "node:fs";
import { letter, paint } from "../art/brush";
import { makeModel } from "./draw";
import { paintPose } from "./paintPose";

const moments = 9;
const cell = { width: 230, height: 280 };
/** Figures stand on the ground, effects hang around their middle. */
const origins = { avatar: { x: 95, y: 250 }, effect: { x: 115, y: 140 } };

/**
 * Without arguments this draws all motions of avatar/1001 into sheet.png.
 */
const [address = "avatar/1001", file = "sheet.png", wanted] = process.argv.slice(2);
const [kind, id] = address.split("/");
if (kind !== "avatar" && kind !== "effect") throw new Error(`"${address}" is neither avatar/ID nor effect/ID`);
const made = makeModel(kind, id).make();
/**
 * A name that the model lacks still gets its row, but with nothing in it except the label, since
 * paintPose returns early.
 */
const names = wanted?.split(",") ?? made.data.motions.map(({ name }) => name);
/**
 * One column for each moment and one row for each motion: always 2070 wide, and 560 high for two
 * motions.
 */
const [width, height] = [cell.width * moments, cell.height * names.length];

const sheet = paint(width, height, pen => {
  pen.fillStyle = "#8d9a7e";
  pen.fillRect(0, 0, width, height);
  for (const [row, name] of names.entries()) {
    for (let moment = 0; moment < moments; moment++) {
      pen.save();
      pen.translate(moment * cell.width + origins[kind].x, row * cell.height + origins[kind].y);
      // Dividing by one less than the count puts the first column at 0 and the ninth at 1, so both
      // ends of the motion are seen.
      paintPose(pen, made, name, moment / (moments - 1));
      pen.restore();
    }
    letter(pen, name, 8, row * cell.height + 16, 18, { font: "Body", align: "left" });
  }
});
writeFileSync(file, sheet.encodeSync("png"));
