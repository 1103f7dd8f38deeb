/*
 * Draws three winners from one table, in which `place` counts from 0 and decides the var name, the
 * badge and the style of the name. Place 0 gives box0, the 1st badge and a larger amber name. The
 * table's order is only that on the screen.
 */
import { colors, sizes } from "#builder/art/palette";
import { Dialog, Portrait, Sign, Small, Strong } from "#kit";
import { own } from "./_championship";

/** The places from the left: the second, the first, the third. */
const places = [
  { place: 1, x: 6, y: 96, size: 112 },
  { place: 0, x: 196, y: 30, size: 148 },
  { place: 2, x: 422, y: 112, size: 112 },
];
/**
 * All three boxes are this wide, and the last ends at 422 + 188 = 610, the full width. Portraits
 * are centred in it: one of 112 starts at 38, one of 148 at 20.
 */
const width = 188;

/** Who has won the championship that is over. */
export default (
  <Dialog title="冠军诞生" width={690} height={540}>
    <box width={610} height={330} mouseThrough>
      <Sign kind="rays" x={125} y={-70} alpha={0.7} />
      {places.map(({ place, x, y, size }) => (
        <control is={`${own}.ChapionTopItem`} var={`box${place}`} x={x} y={y} width={width} height={size + 90}>
          <Portrait icon="imgIcon" frame="imgBorder" level="labLev" size={size} x={(width - size) / 2} y={0} />
          <picture
            skin={`ui/baseUI/${["1st", "2nd", "3rd"][place]}.png`}
            x={(width - size) / 2 - 22}
            y={-22}
            width={60}
            height={60}
          />
          <Strong
            name="labName"
            y={size + 14}
            width={width}
            align="center"
            color={place ? colors.strong : colors.amber}
            fontSize={place ? sizes.text : 28}
            sample={{ text: "s1.慕容雪" }}
          />
        </control>
      ))}
    </box>
    <row gap={10}>
      <Small text="比赛时间" />
      <Small var="labTime" width={230} color={colors.text} sample={{ text: "2030-5-16 21:00:00" }} />
    </row>
  </Dialog>
);
