using System.Numerics;

namespace Tovlin.Effects;

/// <content>Signs that bring nothing with them: moods, words, months that pass.</content>
public sealed partial class FxService
{
    private const float TextTime = 2;
    private const float PopTime = 0.225f;
    private const float MonthTime = 0.8f;

    private readonly FxPool<RewardFlyIcon> _emojiFxPool = new("EmojiFx");
    private readonly FxPool<Label> _textFx = new("TextFx");

    private Placement? _month;

    /// <summary>A little face that rises from somebody and goes where he goes.</summary>
    public void EmojiFx(Sprite emoji, Vector3 from, Placement parent, Action? cbAddResources)
    {
        if (Stage is not { } stage)
        {
            cbAddResources?.Invoke();
            return;
        }

        var fx = _emojiFxPool.Spawn(stage);
        fx.Object.SetParent(parent.Object);
        fx.Fly(emoji, from, from + new Vector3(0, 0.5f, 0), GiveBack, Expect(cbAddResources));

        // One that has ended with its parent is forgotten by the pool.
        void GiveBack()
        {
            fx.Object.SetParent(stage);
            _emojiFxPool.ReturnToPool(fx);
        }
    }

    /// <summary>Words that rise from one place to another. Ends when they are gone.</summary>
    public async Task TextFlyFx(Vector3 from, Vector3 to, string text)
    {
        if (Stage is not { } stage)
            return;
        var label = _textFx.Spawn(stage);
        label.Text = text;
        (label.Placement.Position, label.Placement.LocalScale) = (from, Vector3.Zero);
        label.Placement.ScaleTo(1, PopTime, Ease.OutBack);
        await label.Placement.MoveWorldTo(to, TextTime).Ended;
        await label.Placement.ScaleTo(0, PopTime, Ease.InBack).Ended;
        _textFx.ReturnToPool(label);
    }

    /// <summary>A month flies from the calendar to what it helps. Ends when it has arrived.</summary>
    public async Task MonthFx(Placement target)
    {
        if (Stage is not { } stage || TopBar is not { } bar)
            return;
        var month = _month ??= World.Current.Views.Create("effects/MonthFx", stage).Placement;
        month.Object.SetActive(true);
        month.Position = bar.Day.Placement.Position;
        month.MoveWorldTo(target.Position, MonthTime, Ease.InOutQuad);
        await Flow.Delay(MonthTime.ToMilliseconds());
        month.Object.SetActive(false);
    }
}
