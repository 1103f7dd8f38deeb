/*
 * Lays out a quiz meeting: the question goes into a speech bubble over a picture, and a list below
 * repeats one answer row whose right and wrong marks both start hidden.
 */
import { colors } from "#builder/art/palette";
import { Frame, Sign, Strong } from "#kit";
import { dreams, Meeting } from "./_dreamland";

/**
 * Sizes the row, its frame and the list together: 3 * 78 + 16 = 250 fits three answers with two
 * gaps of 8.
 */
const row = { width: 606, height: 78 } as const;

/** An answer. Both marks show as soon as one was chosen. */
const answer = (
  <control is={`${dreams}.FRiftAnswerCell`} {...row} mouse>
    <Frame kind="row" {...row} />
    <Strong name="labAnswer" x={40} width={460} height={row.height} valign="middle" sample={{ text: "庄周" }} />
    <Sign kind="ticked" name="imgRight" x={526} y={15} visible={false} />
    <picture name="imgWrong" skin="ui/dreamland/img_cuo.png" x={530} y={17} width={44} height={44} visible={false} />
  </control>
);

/** A question in a dream. */
export default (
  <Meeting
    picture="img_mengti"
    height={600}
    bubble="imgContent"
    words="labQuest"
    saying={`蝴蝶停在你的鼻尖：<br/>“我梦见自己是一个人。<span color='${colors.bad}'>那个人叫什么？</span>”`}
  >
    <list var="listAnswers" x={27} y={312} width={row.width} height={3 * row.height + 16} spaceY={8} cell={answer} />
  </Meeting>
);
