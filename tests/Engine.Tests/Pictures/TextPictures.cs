using Tovlin.Engine.Drawing;
using Tovlin.Engine.Scenes;
using Tovlin.Engine.Typography;

namespace Tovlin.Engine.Tests.Pictures;

/// <summary>A page with every language, tag and way of fitting, to be looked at.</summary>
public class TextPictures
{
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

    [Fact]
    [Trait("Category", "Pictures")]
    public void All_languages()
    {
        using var world = new World();
        new SceneObject("ground").Add<Ground>().Placement.Fill();
        var page = new Page();
        foreach (var (language, text) in Languages)
        {
            page.Add(language, 24, 700, 130, "#9586A6");
            page.Next(text, 30, 600, 860);
        }

        world.Save("text-languages");
    }

    private sealed class Ground : Graphic
    {
        protected internal override void Draw(in DrawContext context) => context.Canvas.Clear(new(0xFF, 0xFC, 0xF5));
    }

    private sealed class Page
    {
        private float x = 40;
        private float y = 40;

        public Label Add(string text, float size, int weight, float width, string color = "#3E2A52")
        {
            var label = new SceneObject(text).Add<Label>();
            label.Text = text;
            label.Style = new() { Size = size, Weight = weight, Color = Color.Parse(color) };
            var place = label.Placement;
            (place.AnchorMin, place.AnchorMax, place.Pivot) = (new(0, 1), new(0, 1), new(0, 1));
            place.SizeDelta = new(width, label.Measure(width).Y);
            place.AnchoredPosition = new(x, -y);
            x += width;
            return label;
        }

        public void Next(string text, float size, int weight, float width)
        {
            y += Add(text, size, weight, width).Placement.Height + 12;
            x = 40;
        }
    }
}
