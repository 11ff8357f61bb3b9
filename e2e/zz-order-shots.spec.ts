/*
 * Walks through the critical breakers and the custom priority order at two window sizes and saves
 * numbered screenshots, without checking them.
 */
import { openSettings } from './gen3';
import { signIn, test } from './simulator';
for (const [w,h] of [[390,844],[320,568]] as const) test(`shots ${w}`, async ({ page, simulator }) => {
  test.setTimeout(90000);
  await page.setViewportSize({width:w,height:h});
  // The pause lets movements on the screen come to rest before the picture is taken.
  let n=0; const shot=async()=>{await page.waitForTimeout(600);await page.screenshot({path:`/tmp/shots/order/${w}-${n++}.png`})};
  const b=(name:string)=>page.getByRole('button',{name,exact:true});
  await signIn(page,'gen3-trouble@example.com');
  await openSettings(page,'Critical breakers'); await shot();
  await b('Add critical breakers').click(); await shot();
  for (let i=0;i<3;i++){await b('Back').click(); await page.waitForTimeout(500);}
  await page.getByRole('tab', { name: 'Control' }).click();
  await b('Learn more').click(); await b('Custom priority order').click(); await shot();
  // The picture is taken while the mouse button is still down, so it shows the row in mid-drag.
  await page.getByRole('button',{name:'Move Water heater,'}).hover(); await page.mouse.down(); await page.mouse.move(w-50,w>350?340:290,{steps:8}); await shot(); await page.mouse.up();
  // The answer takes longer than the pause of 600 ms in shot, so the last picture shows the saving
  // under way.
  await simulator.fail({ service: 'mobile-frontend', operation: 'SendMessages', delayMs: 2500, times: 1 });
  await b('Save custom order').click(); await shot();
});
