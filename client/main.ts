import { startEngine } from "#engine/browser";
import { Container } from "#engine/Container";
import { ease } from "#engine/ease";
import { Picture } from "#engine/Picture";
import { stage } from "#engine/Stage";
import { Page, Texture } from "#engine/Texture";
import { timer } from "#engine/Timer";
import { Tween } from "#engine/Tween";

await startEngine();
const c = document.createElement("canvas");
c.width = c.height = 64;
const g = c.getContext("2d")!;
g.fillStyle = "#ffd16d";
g.fillRect(0, 0, 64, 64);
g.fillStyle = "#bc3131";
g.fillRect(10, 10, 44, 44);
const t = new Texture("x", new Page("x", 64, 64, c));
for (let i = 0; i < 3; i++) {
  const p = new Picture();
  p.texture = t;
  p.pos(100 + i * 200, 200);
  p.anchorX = p.anchorY = 0.5;
  if (i === 1) p.size(150, 60);
  if (i === 2) {
    p.size(180, 120);
    p.sizeGrid = "12,12,12,12";
    p.gray = true;
  }
  p.rotation = i * 10;
  stage.addChild(p);
  const inner = new Picture();
  inner.texture = t;
  inner.pos(20, 20).size(20, 20);
  p.addChild(inner);
  p.on("click", p, () => Tween.to(p, { y: p.y + 200, alpha: 0.5 }, 300, { ease: ease.backOut }));
}
const box = new Container();
box.size(100, 100).pos(300, 600);
box.clip = true;
stage.addChild(box);
const p = new Picture();
p.texture = t;
p.scale(3);
p.pos(30, 30);
box.addChild(p);
void timer;
