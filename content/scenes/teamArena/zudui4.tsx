/*
 * Lays out a dialog with two tabs, one for seeking mates and one for answering invitations. The
 * pages lie on the same spot and the second starts hidden, so one must be shown as the other goes.
 * Both lists build their cells with `Candidate`, which draws the shared portrait and texts and
 * takes the class and the buttons from its caller: one button to invite, or two to refuse and
 * accept. The tabs are mapped from their labels, and the index decides that the second alone gets
 * a red dot.
 */
import { frames } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import type { Children } from "#builder/scenes/jsx-runtime";
import { Btn, Choice, Dialog, Field, Frame, LongList, Portrait, RedDot, Small, Strong, Tabs } from "#kit";

/**
 * Start of the path that `Candidate` completes with its `is` argument, so callers pass the bare
 * class, such as `TeamArenaHallTeamBox`.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers.teamArena";

/**
 * Width of the tabs, pages and lists. The two tabs fill it with 2 * 327 + 6 = 660, and the buttons
 * at the bottom are centred in it by hand: 245 + 170 / 2 = 330.
 */
const width = 660;
/**
 * Size of a candidate's cell. The callers place their buttons from its right edge, so all end 16
 * before it: inviting runs from 482 to 612, refusing from 404 to 504 and accepting from 512 to
 * 612.
 */
const row = { width: 628, height: 112 } as const;
/**
 * Size of each page and of the box around them. On the first page the list begins at 72, below the
 * search row, and is 700 high; on the second it begins at 0 and is 772 high. Both therefore end at
 * 772, and the bottom button stands at 786 to 842 on either page.
 */
const whole = { width, height: 850 } as const;

/** Somebody who could become the player's mate. */
const Candidate = ({ is, children }: { is: string; children: Children }) => (
  <control is={`${screens}.${is}`} {...row}>
    <Frame kind="row" {...row} />
    <Portrait icon="imgHead" frame="imgBorder" x={14} y={12} />
    <Strong name="labName" x={118} y={14} width={220} sample={{ text: "s1.慕容雪" }} />
    <Small name="labCP" x={118} y={48} width={180} color={colors.text} sample={{ text: "战力：158200" }} />
    <Small name="labPoint" x={118} y={76} width={150} color={colors.text} sample={{ text: "积分：680" }} />
    <Small text="排名" x={274} y={76} />
    <Small name="labRank" x={320} y={76} width={90} color={colors.text} sample={{ text: "未上榜" }} />
    {children}
  </control>
);

/** The hall in which mates find each other. */
export default (
  <Dialog title="组队大厅" width={720} height={1100}>
    <Tabs var="tabType" width={width} height={58} gap={6}>
      {["寻找队友", "组队邀请"].map((label, index) => (
        <Choice name={`item${index}`} label={label} kind="tab" width={327}>
          {index > 0 && <RedDot var="imgTipInvite" x={296} y={0} />}
        </Choice>
      ))}
    </Tabs>
    <box {...whole} mouseThrough>
      <box var="boxTeam" x={0} y={0} {...whole} mouseThrough>
        <row width={width} height={60} gap={12} justify="center">
          <picture {...frames.input} width={300} height={56}>
            <Field var="inputName" skin="" x={16} y={0} width={268} prompt="输入玩家名字" />
          </picture>
          <Btn var="btnAdd" label="查 找" color="blue" size="small" width={130} height={56} />
          <Btn var="btnSeeFriend" label="邀请好友" color="green" size="small" width={170} height={56} />
        </row>
        <LongList
          var="listTeam"
          more="imgTeamTipNext"
          y={72}
          width={width}
          height={700}
          cell={
            <Candidate is="TeamArenaHallTeamBox">
              <Btn name="btnInvite" label="邀 请" size="small" x={row.width - 146} y={28} width={130} height={56} />
            </Candidate>
          }
        />
        <Btn var="btnRefresh" label="换一批" color="blue" size="small" x={245} y={786} width={170} height={56} />
      </box>
      <box var="boxInvite" x={0} y={0} {...whole} visible={false} mouseThrough>
        <LongList
          var="listInvite"
          nothing="还没有人邀请您组队"
          more="imgInviteTipNext"
          width={width}
          height={772}
          cell={
            <Candidate is="TeamArenaHallInviteBox">
              <Btn
                name="btnRefuse"
                label="拒 绝"
                color="red"
                size="small"
                x={row.width - 224}
                y={30}
                width={100}
                height={54}
              />
              <Btn
                name="btnArgee"
                label="接 受"
                color="green"
                size="small"
                x={row.width - 116}
                y={30}
                width={100}
                height={54}
              />
            </Candidate>
          }
        />
        <Btn var="btnRefuseAll" label="全部拒绝" color="red" size="small" x={245} y={786} width={170} height={56} />
      </box>
    </box>
  </Dialog>
);
