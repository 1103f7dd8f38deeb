/*
 * Shows the opinions on one hero in a dialog: the hero with his own count of likes on top, a
 * scrolling list of comments in the middle, and a field with a send button below. A comment typed
 * here can have 30 characters at most, while the cell wraps its text within 350 by 56. Five
 * comments fit the list whole, as 5 * 112 + 4 * 6 = 584 of its 590.
 */
import { heroes } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Btn, Dialog, Field, Frame, HeroCell, Small, Strong, Text } from "#kit";

/**
 * Spread after the picture's own properties, so this size and y win over any that the art brings
 * along. Thumbs and counts just fit the row: 384 to 432, 434 to 474, 476 to 524 and 526 to 566 of
 * 570.
 */
const vote = { width: 48, height: 48, y: 42 } as const;

/** What somebody thinks of the hero, and what others think of that. */
const comment = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.card.runtime.CardCommentBox" width={570} height={112}>
    <Frame kind="row" width={570} height={112} />
    <picture {...heroes.hot} name="fire" x={16} y={10} width={32} height={32} />
    <Strong name="name" x={54} y={14} color={colors.amber} sample={{ text: "s1.慕容雪" }} />
    <Text
      name="comment"
      x={20}
      y={46}
      width={350}
      height={56}
      wordWrap
      leading={4}
      sample={{ text: "带上他之后，第四章的首领一次就过了！强烈推荐新手培养。" }}
    />
    <choice {...heroes.votes.up} {...vote} name="like" x={384} />
    <Small name="likeNum" x={434} y={54} width={40} sample={{ text: "128" }} />
    <choice {...heroes.votes.down} {...vote} name="dislike" x={476} />
    <Small name="dislikeNum" x={526} y={54} width={40} sample={{ text: "3" }} />
  </control>
);

/** What players say about a hero. */
export default (
  <Dialog title="英雄评论" height={1010}>
    <box width={570} height={142}>
      <HeroCell var="boxCard" is="gamePlay.proxys.renderImpl.sysImple.Managers.card.runtime.FlatCardGrid" />
      <Strong var="labName" x={146} y={24} fontSize={28} sample={{ text: "孟小糖" }} />
      <Small var="labNum" x={146} y={72} sample={{ text: "评论数：36" }} />
      <Small text="解锁7星后可以评论" x={146} y={104} />
      <choice var="btnLike" {...heroes.votes.heart} height={64} x={430} y={34} />
      <Strong var="labLike" x={500} y={50} width={70} fontSize={26} sample={{ text: "1024" }} />
    </box>
    <Frame kind="tray" width={590} height={610}>
      <list
        var="listComment"
        nothing="还没有人评论，来说第一句吧"
        x={10}
        y={10}
        width={570}
        height={590}
        repeatX={1}
        spaceY={6}
        scroll="vertical"
        cell={comment}
      />
    </Frame>
    <row var="boxSend" gap={12} align="center">
      <Field var="inputWords" width={390} align="center" maxChars={30} prompt="请在此输入内容..." />
      <Btn var="btnSend" label="发 表" width={160} />
    </row>
  </Dialog>
);
