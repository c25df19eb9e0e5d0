/*
 * Renders two sheets of text: one line for each language, and the markup tags, weights, alignments
 * and overflow modes. Both tests open a world and then fill a `Page`, which works like a
 * typewriter: `Add` and `AddBox` move to the right, and `Next` starts a new row below the tallest
 * item so far. The world comes first because scene objects are created without naming one. `Page`
 * neither wraps nor checks its width, so callers choose widths that fit the sheet.
 */
using SkiaSharp;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Scenes;
using Tovlin.Engine.Typography;

namespace Tovlin.Engine.Tests.Pictures;

[Trait("Category", "Pictures")]
public class TextPictures
{
    /// <summary>
    /// The order matters: `All_languages` picks some entries by index, so a new language belongs at
    /// the end, or those indices must move too.
    /// </summary>
    private static readonly (string Language, string Text)[] Languages =
    [
        ("en", "From under the bridge to the top: <b>$1,250,000</b> a month"),
        ("ru", "Из-под моста на самую вершину: <b>1 250 000</b> в месяц"),
        ("es", "¿Del puente a la cima? ¡<b>1.250.000</b> al mes, señor!"),
        ("es-MX", "Del puente a la cima, ¡órale! <b>$1,250,000</b> al mes"),
        ("de", "Von der Brücke bis ganz nach oben: Größe zählt"),
        ("fr", "Du pont jusqu’au sommet : où es-tu, garçon ?"),
        ("hi", "पुल के नीचे से शिखर तक: <b>महीने में</b> क्षत्रिय श्री"),
        ("fil", "Mula sa ilalim ng tulay hanggang sa tuktok"),
        ("pt", "De debaixo da ponte até ao topo: coração"),
        ("pt-BR", "De debaixo da ponte até o topo: emoção"),
        ("it", "Da sotto il ponte fino alla cima: perché no?"),
        ("nl", "Van onder de brug naar de top: één miljoen"),
        ("ja", "橋の下から頂点まで。<b>毎月</b>「百万円」を稼ごう！"),
        ("ko", "다리 밑에서 정상까지: <b>매달</b> 백만 원을 벌자"),
        ("pl", "Spod mostu na szczyt: żółć, gęś, źdźbło"),
        ("tr", "Köprünün altından zirveye: ışığı gör, İstanbul"),
        ("uk", "З-під мосту на вершину: їжа, ґанок, є гроші"),
        ("zh-Hans", "从桥下到顶峰：<b>每月</b>赚一百万，好运气！"),
        ("zh-Hant", "從橋下到頂峰：<b>每月</b>賺一百萬，好運氣！"),
    ];

    /// <summary>
    /// Besides well-formed tags, these lines hold mixed upper and lower case, closing tags that
    /// were never opened, unknown tags and colours, and bare angle brackets, to show how each is
    /// drawn.
    /// </summary>
    private static readonly string[] Tagged =
    [
        "<b>bold</b>, <i>slanted</i>, <B><I>both</i></b>, <size=44>large</size>, <size=70%>small</size>, <size=50%>tiny</size>",
        "<color=red>red</color>, <color=#33B267>green</color>, <#2A84EC>blue with <b>bold</b></color>, <color=#3E2A5260>pale</color>",
        "seen <alpha=#80>half <alpha=#20>hardly <alpha=#FF>seen again, <link=x>link</link></color></b>",
        "<sprite name=Money> 1,250,000 and <sprite name=\"Star\"><sprite name=Star><sprite name=Star>",
        "<size=56><sprite name=Money> 5,000</size> <size=70%><sprite name=Money> 300</size>",
        "2 < 3, 3 > 2, <nothing>, <color=nobody>, <<b>>",
        "first line<line-height=150%><br>second, further away<br>third</line-height><br>fourth, near",
    ];

    [Fact]
    public void All_languages()
    {
        using var world = new World();
        var page = new Page();
        foreach (var (language, text) in Languages)
        {
            page.Add(language, 130, new() { Size = 24, Weight = 700, Color = Color.Parse("#9586A6") });
            page.Add(text, 860);
            page.Next(24);
        }

        // Russian, Hindi, Japanese, Korean and simplified Chinese again, in columns of only 190,
        // to show where lines break in scripts with and without spaces.
        foreach (var language in new[] { 1, 6, 12, 13, 17 })
            page.Add(Languages[language].Text, 190, Page.Body with { Size = 26 });
        page.Next(24);
        world.Save("text-languages");
    }

    [Fact]
    public void Tags_and_sizes()
    {
        using var world = new World();
        var page = new Page();
        foreach (var text in Tagged)
        {
            page.Add(text, 1000);
            page.Next(24);
        }

        // Six columns of 166 take 996, just under the 1000 used for the tagged lines.
        foreach (var weight in new[] { 400, 500, 600, 700, 800, 900 })
            page.Add($"Bank {weight}", 166, Page.Body with { Weight = weight });
        page.Next(24);
        page.Add("Sweet home", 420, Page.Body with { Size = 64, Weight = 800 });
        page.Add("84/100", 160,
            Page.Body with { Size = 33, Weight = 800, Color = Color.White, OutlineColor = Color.Parse("#2C1C4C"), OutlineWidth = 7 });
        // The same digits twice, first with the font's normal spacing and then with digits of
        // equal width, where the colons of both lines should stand below each other.
        page.Add("11:11:11\n20:48:30", 200, Page.Body);
        page.Add("11:11:11\n20:48:30", 200, Page.Body with { TabularNumbers = true });
        page.Next(24);

        foreach (var align in Enum.GetValues<TextAlign>())
            page.AddBox("Big\ntoy", 98, 110).Align = align;
        page.Next(24);
        // One story in four equal boxes: with the default overflow, clipped, with an ellipsis, and
        // limited to two lines. Each takes 240 plus a gap of 12, so the row is 1008 wide.
        const string story = "The old bench knows more about money than the bank across the street.";
        page.AddBox(story, 240, 110);
        page.AddBox(story, 240, 110).Overflow = TextOverflow.Clip;
        page.AddBox(story, 240, 110).Overflow = TextOverflow.Ellipsis;
        page.AddBox(story, 240, 110).MaxLines = 2;
        page.Next(70);
        // Three texts of growing length, so that the shrinking can be compared; the last box is
        // taller than the others.
        page.AddBox("Buy the house", 240, 60).ShrinkToFit = true;
        page.AddBox("Buy the green house", 240, 60).ShrinkToFit = true;
        page.AddBox("Buy the house by the lake", 240, 80).ShrinkToFit = true;
        // Without wrapping the text has a single line, so the ellipsis must come from the width
        // and not from the height.
        var one = page.AddBox("Buy the house by the lake", 240, 60);
        (one.Wraps, one.Overflow) = (false, TextOverflow.Ellipsis);
        page.Next(30);
        world.Save("text-tags");
    }

    private sealed class Ground : Graphic
    {
        protected internal override void Draw(in DrawContext context)
        {
            using var paint = new SKPaint { Color = new(0xFF, 0xFC, 0xF5) };
            context.Canvas.DrawRect(0, 0, context.Size.X, context.Size.Y, paint);
        }
    }

    private sealed class Frame : Graphic
    {
        protected internal override void Draw(in DrawContext context)
        {
            using var paint = new SKPaint { Color = new(0xFF, 0xE9, 0xC8) };
            context.Canvas.DrawRect(0, 0, context.Size.X, context.Size.Y, paint);
        }
    }

    /// <summary>Puts texts beside and below each other.</summary>
    private sealed class Page
    {
        public static readonly TextStyle Body = new() { Color = Color.Parse("#3E2A52") };

        /// <summary>
        /// Where the next item goes, counted to the right and downwards from the upper left corner.
        /// `height` is that of the tallest item in the current row.
        /// </summary>
        private float x = 40;
        private float y = 40;
        private float height;

        /// <summary>
        /// The ground is made before any text, so that the texts lie on top of it.
        /// </summary>
        public Page() => new SceneObject("ground").Add<Ground>().Placement.Fill();

        /// <summary>
        /// Text and style must be set before `Measure`, whose result for this width becomes the
        /// height of the label. No gap is added, so neighbours touch unless the width leaves room.
        /// </summary>
        public Label Add(string text, float width, TextStyle? style = null)
        {
            var label = new SceneObject(text).Add<Label>();
            label.Text = text;
            label.Style = style ?? Body;
            Put(label.Object, width, label.Measure(width).Y);
            return label;
        }

        /// <summary>
        /// Unlike `Add`, this takes a fixed height, whatever the text needs, and draws a frame to
        /// show where the text leaves it. Callers set the property on trial on the returned label.
        /// </summary>
        public Label AddBox(string text, float width, float tall)
        {
            var box = new SceneObject("box");
            box.Add<Frame>();
            Put(box, width, tall);
            x += 12;
            var label = new SceneObject(text, box).Add<Label>();
            label.Placement.Fill();
            label.Text = text;
            label.Style = Body with { Size = 28 };
            return label;
        }

        /// <summary>
        /// With `y` at 40, items 30 and 46 high and a gap of 24, the next row starts at 110.
        /// </summary>
        public void Next(float gap)
        {
            y += height + gap;
            (x, height) = (40, 0);
        }

        /// <summary>
        /// Anchors and pivot are all in the upper left corner and y points upwards, so `y` is
        /// negated: the first item lands at (40, -40).
        /// </summary>
        private void Put(SceneObject thing, float width, float tall)
        {
            var place = thing.Placement;
            (place.AnchorMin, place.AnchorMax, place.Pivot) = (new(0, 1), new(0, 1), new(0, 1));
            place.SizeDelta = new(width, tall);
            place.AnchoredPosition = new(x, -y);
            x += width;
            height = Math.Max(height, tall);
        }
    }
}
