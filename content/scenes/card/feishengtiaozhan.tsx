import { ascension, battle, cells, frames } from "#builder/art/names";
import { colors, fonts } from "#builder/art/palette";
import { Btn, Dialog, HeroCell, heroCell, OnDark } from "#kit";

const gap = 8;
const side = { width: 2 * heroCell.width + gap, height: 3 * heroCell.height + 2 * gap } as const;

/** A place of a side: free, closed, or with somebody on it. */
const place = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.card.rise.runtime.RiseFmtCell" {...heroCell} mouse>
    <picture {...cells.add} x={6} y={6} width={115} height={115} />
    <picture {...cells.empty} name="nil" x={6} y={6} width={115} height={115} />
    <HeroCell name="card" x={0} y={0} signs={null} mouseEnabled={false} />
  </control>
);

/** Who fights on a side, and how strong that is. */
const Side = ({ index, x }: { index: 1 | 2; x: number }) => (
  <box x={x} y={0} width={side.width} height={side.height + 100}>
    <picture {...frames.shade} x={0} y={10} width={side.width} height={80} alpha={0.55} />
    <OnDark
      var={`labName${index}`}
      y={18}
      width={side.width}
      align="center"
      font={fonts.title}
      fontSize={28}
      color={colors.white}
      sample={{ text: "灵动劫·问心" }}
    />
    <OnDark
      var={`labCP${index}`}
      y={56}
      width={side.width}
      align="center"
      color={colors.gold}
      sample={{ text: "战力：128000" }}
    />
    <list
      var={`listFmt${index}`}
      x={0}
      y={98}
      {...side}
      repeatX={2}
      repeatY={3}
      spaceX={gap}
      spaceY={gap}
      cell={place}
    />
  </box>
);

/** The trial at the end of a realm: the hero with his helper, and whom they meet. */
export default (
  <Dialog title="渡 劫" width={710} height={800}>
    <box width={650} height={546}>
      <picture {...ascension.storm} />
      <Side index={1} x={22} />
      <Side index={2} x={650 - 22 - side.width} />
      <picture {...battle.versus} x={277} y={24} />
    </box>
    <row gap={40}>
      <Btn var="btnFormat" label="布 阵" color="blue" />
      <Btn var="btnChlg" label="开始渡劫" color="red" />
    </row>
  </Dialog>
);
