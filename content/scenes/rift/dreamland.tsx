/*
 * Sets the chosen party above the heroes to choose from. Six seats lie in listSelectedFellows over
 * the boat, with the party's strength beneath them, and listCandiFellows fills the dialog frame
 * below, under the camp tabs. In a candidate, imgBlock lies inside the card and imgSelected after
 * it, so the tick stays on top of the shade; both start hidden. The frame and the candidate list
 * are pinned at top and bottom with the numbers of their plain layout, such as 640 + 530 + 164 =
 * 1334, so a change of y or height needs a new pin too.
 */
import { cells, frames, titles } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Btn, CampTabs, Frame, HeroCell, heroCell, Mark, OnDark, Ribbon, Sign } from "#kit";
import { dream, dreams } from "./_dreamland";

/**
 * Six seats with five gaps of 3 make the list 6 * 110 + 15 = 675 wide, which fits the boat's 720
 * from x 24. The add picture is centred across the seat, 7 + 96 + 7 = 110, and is drawn first, so
 * that a hero's card covers it.
 */
const seat = { width: 110, height: 124 } as const;

/** A place in the boat, and who has taken it. */
const place = (
  <control is={`${dreams}.FRiftOnFmtFellowCell`} {...seat} mouse>
    <picture {...cells.add} x={7} y={12} width={96} height={96} alpha={0.75} />
    <HeroCell name="card" signs={null} x={0} y={4} scale={0.86} mouseEnabled={false} />
  </control>
);

/** A hero who could go along. */
const candidate = (
  <control is={`${dreams}.FRiftCandiFellowCell`} {...heroCell} mouse>
    <HeroCell name="card" signs={null} mouseEnabled={false}>
      <picture
        name="imgBlock"
        skin={frames.shade.skin}
        sizeGrid={frames.shade.sizeGrid}
        x={6}
        y={5}
        width={115}
        height={116}
        alpha={0.7}
        visible={false}
      />
    </HeroCell>
    <Sign kind="ticked" name="imgSelected" x={36} y={38} visible={false} />
  </control>
);

/** Six heroes get into the moon's boat, and the dream begins. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/img_heidi.png" width={750} height={1334} mouse />
    <picture {...dream("bg_chumeng", 750, 1625, "jpg")} pin={{ centerX: 0, top: 0 }} />
    <Ribbon title="选择英雄" x={165} y={16} />
    <box var="ani1" x={15} y={232} width={720} height={300} mouseThrough>
      <picture {...dream("img_yuechuan", 720, 190)} y={70} />
      <list
        var="listSelectedFellows"
        x={24}
        y={26}
        width={6 * seat.width + 5 * 3}
        height={seat.height}
        spaceX={3}
        repeatY={1}
        cell={place}
      />
      <picture skin={titles.purse.skin} sizeGrid={titles.purse.sizeGrid} x={250} y={196} width={220} height={44}>
        <Sign kind="fight" x={10} y={2} />
        <OnDark
          var="labSelectedCP"
          x={50}
          width={150}
          height={44}
          align="center"
          valign="middle"
          fontSize={sizes.tab}
          color={colors.gold}
          sample={{ text: "158200" }}
        />
      </picture>
    </box>
    <Frame kind="dialog" x={15} y={520} width={720} height={690} pin={{ top: 520, bottom: 124 }} />
    <CampTabs var="tabType" x={71} y={552} />
    <list
      var="listCandiFellows"
      nothing="没有这个阵营的英雄"
      x={37}
      y={640}
      width={5 * heroCell.width + 4 * 10}
      height={530}
      spaceX={10}
      spaceY={14}
      scroll="vertical"
      cell={candidate}
      pin={{ top: 640, bottom: 164 }}
    />
    <Btn var="btnQuickSetout" label="一键布阵" color="green" size="wide" x={150} y={1234} pin={{ bottom: 18 }} />
    <Btn var="btnConfirm" label="进入冒险" size="wide" x={450} y={1234} pin={{ bottom: 18 }} />
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
  </scene>
);
