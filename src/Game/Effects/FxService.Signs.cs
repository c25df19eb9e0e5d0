using System.Numerics;

namespace Tovlin.Effects;

/// <content>Signs that bring nothing with them: moods, words, months that pass.</content>
public sealed partial class FxService
{
    private const float TextTime = 2;
    private const float PopTime = 0.225f;
    private const float MonthTime = 0.8f;

    internal readonly FxPool<RewardFlyIcon> EmojiFxPool = new("EmojiFx");
    internal readonly FxPool<Label> TextFx = new("TextFx", liesOnTop: false);

    private Placement? _month;

    /// <summary>A little face that rises from somebody and goes where he goes.</summary>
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

    /// <summary>Words that rise from one place to another. Ends when they are gone. Their look is the template's.</summary>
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

    /// <summary>A month flies from the calendar to what it helps. Ends when it has arrived.</summary>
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

    /// <summary>Where a thing is, as seen from the place in which the effect lies.</summary>
    private static Vector2 GetLocalPosition(Placement fx, Placement target) =>
        fx.Object.Parent!.Placement.FromWorld(target.Position).AsVector2();

    public sealed record TextFxData(Vector3 From, Vector3 To, int Size, Color Color);

    /// <summary>On a thing that carries effects: lets them get off before it ends and takes them along.</summary>
    private sealed class FxAnchor : Component
    {
        public event Action? Ending;

        protected override void OnDetached() => Ending?.Invoke();
    }
}
