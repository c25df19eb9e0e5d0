using System.Numerics;

namespace Tovlin.Effects;

/// <content>Effects without a reward: emojis, texts and the month that flies.</content>
public sealed partial class FxService
{
    private const float TextTime = 2;
    private const float PopTime = 0.225f;
    private const float MonthTime = 0.8f;

    internal readonly FxPool<RewardFlyIcon> EmojiFxPool = new("EmojiFx");
    internal readonly FxPool<Label> TextFx = new("TextFx", liesOnTop: false);

    private Placement? _month;

    /// <summary>Lets an emoji rise from a person. It moves along with the parent.</summary>
    public void EmojiFx(Sprite emoji, Vector3 from, Placement parent, Action? cbAddResources)
    {
        if (Stage is not { } stage)
        {
            cbAddResources?.Invoke();
            return;
        }

        var fx = EmojiFxPool.Spawn(stage);
        var anchor = parent.Object.GetOrAdd<FxAnchor>();
        var isReleased = false;
        fx.Object.SetParent(parent.Object);
        anchor.Ending += GiveBack;
        fx.Fly(emoji, from, from + new Vector3(0, 0.5f, 0), GiveBack, Expect(cbAddResources));

        void GiveBack()
        {
            if (isReleased || !fx.Exists())
                return;
            isReleased = true;
            anchor.Ending -= GiveBack;
            fx.Object.SetParent(stage);
            EmojiFxPool.Release(fx);
        }
    }

    /// <summary>
    /// Moves a text from one place to another. Ends when the text has vanished. The template decides how it looks, not the data.
    /// </summary>
    public async Task TextFlyFx(Vector3 from, Vector3 to, string text, TextFxData? data = null)
    {
        _ = data;
        if (Stage is not { } stage)
            return;
        var label = TextFx.Spawn(stage);
        label.Text = text;
        (label.Placement.Position, label.Placement.LocalScale) = (from, Vector3.Zero);
        label.Placement.ScaleTo(1, PopTime, Ease.OutBack);
        await label.Placement.MoveWorldTo(to, TextTime).Ended;
        await label.Placement.ScaleTo(0, PopTime, Ease.InBack).Ended;
        TextFx.Release(label);
    }

    /// <summary>Lets a month fly from the calendar to the target. Ends when it has arrived.</summary>
    public async Task MonthFx(Placement target)
    {
        if (Stage is not { } stage || TopBar is not { } bar)
            return;
        var month = _month ??= World.Current.Views.Create("effects/MonthFx", stage).Placement;
        month.Object.SetActive(true);
        month.AnchoredPosition = GetLocalPosition(month, bar.Day.Placement);
        month.MoveTo(GetLocalPosition(month, target), MonthTime, Ease.InOutQuad);
        await Flow.Delay(MonthTime.ToMilliseconds());
        month.Object.SetActive(false);
    }

    /// <summary>The position of the target in the coordinates of the effect's parent.</summary>
    private static Vector2 GetLocalPosition(Placement fx, Placement target) =>
        fx.Object.Parent!.Placement.FromWorld(target.Position).AsVector2();

    public sealed record TextFxData(Vector3 From, Vector3 To, int Size, Color Color);

    /// <summary>Sits on the parent of an emoji. Before the parent is destroyed, it returns the emoji to the pool.</summary>
    private sealed class FxAnchor : Component
    {
        public event Action? Ending;

        protected override void OnDetached() => Ending?.Invoke();
    }
}
