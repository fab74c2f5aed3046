import { expect, test } from 'vitest'
import { answerBlocks } from './answer-blocks.ts'
import { normalizeLumioAnswer } from './normalize-answer.ts'

test.each([
  [' \n ', ''],
  ['Hello\n,\nworld\n!', 'Hello, world!'],
  ['I\n’m\n“\nhere', 'I’m “here'],
  ['今天\n天气\n\n很好\n3\n个', '今天天气\n\n很好 3个'],
  ['前言\n##\n标题', '前言\n## 标题'],
  ['要点\n-\n\n防晒', '要点\n- 防晒'],
  ['这是一行很长的中文\n好', '这是一行很长的中文\n好'],
  ['前言##标题', '前言\n## 标题'],
  ['C# 编程', 'C# 编程'],
  ['概述#一、背景', '概述\n# 一、背景'],
  ['＊＊粗体\\*\\* 和 **', '**粗体** 和'],
  ['-要点在这里\\n-x y\r\n-1 度', '- 要点在这里\n-x y\n- 1 度'],
  ['1.\n\n第一项', '1. 第一项'],
  ['-\n- item', '-\n- item'],
  ['&amp;lt;b&amp;gt;', ''],
  ['<p>第一段话</p><p>第二段话</p>', '第一段话\n\n第二段话'],
  ['<ul><li>清补凉</li></ul>先问价再买', '- 清补凉\n\n先问价再买'],
  ['<blockquote>风大停航</blockquote>请留意通知', '> 风大停航\n\n请留意通知'],
  ['<tr><td>x</td><td> </td><th>y</th></tr>', '| x | y |'],
  ['<tr><td nowrap>x</td><td hidden align=left>y</td></tr>', '| x | y |'],
  ['<h2>标题</h2><a href="https://a.test">看<b>这里</b></a>', '## 标题\n[看这里](https://a.test)'],
  ['<pre><code>2 ** 3</code></pre>', '```\n2 ** 3\n```'],
  ['```py\\nx = 2 ** 3\\n```', '```py\nx = 2 ** 3\n```'],
  ['<p>若 a < b 且 c > d</p>', '若 a < b 且 c > d'],
  ['<p>设 a<b，那么：</p><p align="center">当 b>0 时</p><!-- 完 -->', '设 a<b，那么：\n\n当 b>0 时'],
  [
    '| 票价 | 年龄 |\n| --- | --- |\n| 免费 | <6岁<br>>60岁 |',
    '| 票价 | 年龄 |\n| --- | --- |\n| 免费 | <6岁；>60岁 |',
  ],
  ['*以上内容仅供参考。*\n*要带**防晒霜**', '*以上内容仅供参考。*\n* 要带**防晒霜**'],
  ['一家人\u200B👨‍👩‍👧出游，票价 #1 号线两元#1、路线', '一家人👨‍👩‍👧出游，票价 #1 号线两元\n# 1、路线'],
])('%j becomes %j', (answer, markdown) => expect(normalizeLumioAnswer(answer)).toBe(markdown))

test.each([
  '若 a < b 且 c > d',
  '写 `2 ** 3`、`"\\n"`、`<b>` 或 `color: #333`',
  '因为 \\(a \\neq b\\)，所以 $$c \\neq d$$',
  '$$\na\n\\neq\nb\n$$',
  '$$\na \\neq',
  '好\n的\n```css\na\n{\ncolor: #333\n}\n```',
  '- 例如：\n  ```js\n  a ** b\n\n  "\\n"',
])('%j stays as it is', (answer) => expect(normalizeLumioAnswer(answer)).toBe(answer))

test.each([
  ['a\n\n```\nb\n\nc\n```\n\nd', ['a', '```\nb\n\nc\n```', 'd']],
  ['- a\n\n  b\n\nc', ['- a\n\n  b', 'c']],
  ['\\(a\\) `\\(b\\)`\n\n\\[c\\]', ['$$ a $$ `\\(b\\)`', '$$\nc\n$$']],
  ['见 https://a.test/x，或**http://b.test**。', ['见 <https://a.test/x>，或**<http://b.test>**。']],
  [
    '[https://a.test，](https://a.test/，)`http://b.test。`',
    ['[https://a.test，](https://a.test/，)`http://b.test。`'],
  ],
  ['*共* 2*15*1.2 元，图 http://a.test/6*4*2', ['*共* 2\\*15\\*1.2 元，图 http://a.test/6*4*2']],
  ['从*8*点起 3人*2天*(1+5%)', ['从*8*点起 3人\\*2天\\*(1+5%)']],
  ['价目\n| 鱼 | 价 |\n\n| 虾 | 9 |\n\n好', ['价目', '| 鱼 | 价 |\n| --- | --- |\n| 虾 | 9 |', '好']],
  ['| 鱼 |\n| --- |\n| 虾 |\n', ['| 鱼 |\n| --- |\n| 虾 |\n']],
  ['[a][1]\n\n[1]: https://a.test', ['[a][1]\n\n[1]: https://a.test']],
])('%j is rendered as the blocks %j', (markdown, blocks) => expect(answerBlocks(markdown)).toEqual(blocks))
