import { PictureStory } from "#kit";

/** How the opening story ends: with a lantern that still needs a name. */
export default (
  <PictureStory
    pages={[
      {
        picture: "story_supper",
        lines: ["灯一盏借一盏，全城又亮了。", "吹灯大王也有了灯。他如今在灶上吹火，管饭。"],
      },
      {
        picture: "story_traveller",
        lines: ["天快亮时，有人背着包袱走上桥来。", "桥头那盏空白的灯，自己亮了。"],
      },
      {
        picture: "story_brush",
        lines: ["“可算来啦！灯给你留了好多年。”", "“快，把名字写上！”"],
      },
    ]}
  />
);
