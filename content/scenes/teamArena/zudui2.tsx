/*
 * Lays out a dialog with a scrolling list in which one cell describes one finished fight between
 * two teams. The cell reads from top to bottom: names and power of both sides, the six members,
 * then rank, points, time and the button for details. The members come from mapping the positions
 * in `places` onto the `Member` helper, which builds the same control six times and changes just
 * its name and x. Parts inside the cell carry `name`, while the list itself and its arrow are
 * given to the dialog as `var` and `more`.
 */
import { battle } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Btn, Dialog, Frame, LongList, Portrait, Small, Strong } from "#kit";

/**
 * The common start of the `is` paths below. It ends without a dot because each template string
 * adds the dot and the class.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers.teamArena";

/**
 * Size of a fight's cell, shared by control and frame. Parts at the right edge count back from the
 * width: the button starts at 640 - 160 = 480 and ends at 622.
 */
const row = { width: 640, height: 250 } as const;
/**
 * Size of one member. The positions in `places` depend on this width: the first three end at 90,
 * 169 and 248, the others begin at 384, and the versus picture from 286 to 350 fits between. A
 * wider member would close the gaps of 7. Since the index plus one makes the name, x = 18 becomes
 * `box1` and x = 544 becomes `box6`.
 */
const member = { width: 72, height: 92 } as const;
/** Where the members of both teams stand. */
const places = [18, 97, 176, 384, 463, 544];

/** A member of one of the teams, and how his battle has ended. */
const Member = ({ name, x }: { name: string; x: number }) => (
  <control is={`${screens}.TeamArenaRecordPlayerBox`} name={name} x={x} y={88} {...member}>
    <Portrait icon="head1" frame="border1" level="lev1" size={member.width} />
    <picture name="res1" x={34} y={-14} width={44} height={44} sample={{ skin: "ui/baseUI/img_sheng.png" }} />
  </control>
);

/** The fights of the player's team. */
export default (
  <Dialog title="战斗记录" width={740} height={1100}>
    <LongList
      var="listRecs"
      nothing="本队还没有战斗过"
      more="imgArrow"
      width={672}
      height={940}
      gap={8}
      cell={
        <control is={`${screens}.TeamArenaRecordBox`} {...row}>
          <Frame kind="row" {...row} />
          <Strong name="labLeftName" x={20} y={14} width={230} fontSize={20} sample={{ text: "s1.慕容雪" }} />
          <Small name="labLeftCP" x={20} y={42} width={230} sample={{ text: "战力：458200" }} />
          <Strong
            name="labRightName"
            x={row.width - 250}
            y={14}
            width={230}
            align="right"
            fontSize={20}
            sample={{ text: "s1.晚霞" }}
          />
          <Small
            name="labRightCP"
            x={row.width - 250}
            y={42}
            width={230}
            align="right"
            sample={{ text: "战力：428200" }}
          />
          <picture name="imgWin" x={258} y={16} width={124} height={40} sample={{ skin: "ui/baseUI/tx_jgsl.png" }} />
          <picture {...battle.versus} x={286} y={102} width={64} height={48} />
          {places.map((x, index) => (
            <Member name={`box${index + 1}`} x={x} />
          ))}
          <Small name="labTime" x={20} y={212} sample={{ text: "2026-1-5 12:30:08" }} />
          <Small name="labRank" x={20} y={182} color={colors.text} sample={{ text: "段位：黄金" }} />
          <Small name="labPoint" x={160} y={182} color={colors.text} sample={{ text: "积分：680" }} />
          <Strong
            name="labAddPoint"
            x={262}
            y={180}
            fontSize={sizes.small}
            sample={{ text: "+32", color: "#3b9063" }}
          />
          <Strong name="labAddRank" x={330} y={180} fontSize={sizes.small} visible={false} />
          <Btn
            name="btnStatistics"
            label="战斗详情"
            color="blue"
            size="small"
            x={row.width - 160}
            y={190}
            width={142}
            height={50}
          />
        </control>
      }
    ></LongList>
  </Dialog>
);
