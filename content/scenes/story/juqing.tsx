import { PictureStory } from "#kit";

/** How the opening story begins. */
export default (
  <PictureStory
    pages={[
      {
        picture: "story_lanterns",
        lines: ["天一黑，万灯城就亮了。", "城里人人都有一盏灯，灯上写着自己的名字。"],
      },
      {
        picture: "story_nameless",
        lines: ["只有桥头这一盏，名字还空着。", "纸人阿纸天天来添油——她最怕火。"],
      },
      {
        picture: "story_wind",
        lines: ["这一夜，来了个专爱吹灯的大王。", "灯灭一盏，城里就忘掉一个名字。"],
      },
    ]}
  />
);
