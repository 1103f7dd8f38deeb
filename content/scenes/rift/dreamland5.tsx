/*
 * Shows the first three on daises, the ranking in a scrolling list below, and the player's own
 * place under it. The daises come from steps, whose index gives both the medal and the var: index
 * 0 is 1st.png with boxModel1 and labName1. As y grows downward, 400 is the highest stand. Each
 * boxModel is a box of 1 by 1, a mere point at the step's x and y. Tray and list are pinned at
 * both ends by their plain layout: 584 + 520 + 230 and 596 + 496 + 242 both give 1334.
 */
import { frames, heroes } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Frame, Mark, OnDark, OwnPlace, Portrait, Ribbon, Sign, Strong, Text } from "#kit";
import { dream, dreams } from "./_dreamland";

/**
 * The own place uses this width and the list's x of 55, so it lines up with the rows. imgMyRank
 * lies over it at 69, 1134, which is 14 and 18 from its corner, just as imgRank lies in a row.
 * Move one and the other has to follow.
 */
const row = { width: 640, height: 100 } as const;

/**
 * Medal and number share one column, x 14 and 64 wide, so a row has room for one of them at a
 * time. The floor and its word sit in a row justified to the end, which keeps the word in place
 * when the number gets longer.
 */
const place = (
  <control is={`${dreams}.FRiftRankCell`} {...row} mouse>
    <Frame kind="row" {...row} />
    <picture name="imgRank" x={14} y={18} width={64} height={64} sample={{ skin: "ui/baseUI/1st.png" }} />
    <Strong name="labRank" x={14} width={64} height={100} align="center" valign="middle" fontSize={sizes.heading} />
    <Portrait size={76} x={90} y={12} />
    <Strong name="labName" x={184} height={100} valign="middle" sample={{ text: "s1.慕容雪" }} />
    <row x={430} y={36} width={190} justify="end" gap={6}>
      <Strong name="labFloor" width={60} align="right" color={colors.amber} sample={{ text: "8" }} />
      <Text text="层" />
    </row>
  </control>
);

/** Where the first three stand, the best highest. */
const steps = [
  { x: 375, y: 400 },
  { x: 150, y: 450 },
  { x: 600, y: 470 },
];

/** Who has dreamt deepest. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/img_heidi.png" width={750} height={1334} mouse />
    <picture {...dream("bg_chumeng", 750, 1625, "jpg")} pin={{ centerX: 0, top: 0 }} />
    <Ribbon title="幻境排行" x={165} y={16} />
    <box var="ani1" x={0} y={0} width={750} height={560} mouseThrough>
      {steps.map(({ x, y }, index) => (
        <>
          <picture skin={heroes.dais.skin} x={x - 110} y={y - 36} width={220} height={80} />
          <box var={`boxModel${index + 1}`} x={x} y={y} width={1} height={1} />
          <picture skin={`ui/baseUI/${["1st", "2nd", "3rd"][index]}.png`} x={x - 24} y={y + 8} width={48} height={48} />
          <picture
            skin={frames.shade.skin}
            sizeGrid={frames.shade.sizeGrid}
            x={x - 100}
            y={y + 54}
            width={200}
            height={36}
          >
            <OnDark
              var={`labName${index + 1}`}
              width={200}
              height={36}
              align="center"
              valign="middle"
              fontSize={sizes.small}
              sample={{ text: "s1.慕容雪" }}
            />
          </picture>
        </>
      ))}
    </box>
    <Frame kind="tray" x={45} y={584} width={660} height={520} pin={{ top: 584, bottom: 230 }} />
    <list
      var="listRoles"
      nothing="虚位以待，还没有人上榜"
      x={55}
      y={596}
      width={row.width}
      height={496}
      spaceY={8}
      scroll="vertical"
      cell={place}
      pin={{ top: 596, bottom: 242 }}
    />
    <Sign kind="more" var="imgArrow" x={353} y={1086} pin={{ bottom: 216 }} />
    <OwnPlace
      x={55}
      y={1116}
      width={row.width}
      pin={{ bottom: 118 }}
      fields={{ rank: "labMyRank", icon: "imgMyPort", frame: "imgMyBorder", name: "labMyName", value: "labMyFloor" }}
    />
    <picture var="imgMyRank" skin="ui/baseUI/1st.png" x={69} y={1134} width={64} height={64} visible={false} />
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
  </scene>
);
