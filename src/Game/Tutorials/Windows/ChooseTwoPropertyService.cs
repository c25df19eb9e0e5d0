/*
 * Offers two items as cards and hands back the one whose button is pressed. Show stores the items
 * and opens the window, where DoFill writes them into cards of zero scale, then grows the cards
 * one after the other. WaitForChoice holds the call until a press or the loss of the view; after a
 * press, Show closes the window and returns the stored item.
 */
using System.Globalization;
using System.Numerics;

namespace Tovlin.Tutorials.Windows;

/// <summary>Lets the player choose one of two items.</summary>
public sealed class ChooseTwoPropertyService(Context context, GameApi api, UiService ui)
    : BaseScreenService2<ChooseTwoPropertyWindowView>(context, api, ui)
{
    private EnvironmentDynamic _first = null!;
    private EnvironmentDynamic _second = null!;

    public enum ChoiceEnum
    {
        None = 0,
        First = 1,
        Second = 2,
    }

    public override ViewType ViewType => TovlinViewType.ChooseTwoPropertyWindowView;

    /// <summary>Returns the chosen item; null if the window is already open or closes without a choice.</summary>
    public async Task<EnvironmentDynamic?> Show(EnvironmentDynamic first, EnvironmentDynamic second)
    {
        // A second call must stop here, or it would replace the items that the waiting call still
        // has to return.
        if (IsViewActive)
            return null;
        (_first, _second) = (first, second);
        if (!await ShowAsyncInner())
            return null;
        _view.First.Root.ScaleTo(1, 0.45f, Ease.OutBack);
        // The second card starts 150 ms before the first, which takes 450 ms, has finished.
        await Flow.Delay(300);
        _view.Second.Root.ScaleTo(1, 0.45f, Ease.OutBack);

        var choice = await WaitForChoice();
        // None means that the view was destroyed before a press, so no window is left to hide.
        if (choice == ChoiceEnum.None)
            return null;
        var (taken, left) = choice == ChoiceEnum.First ? (_view.First, _view.Second) : (_view.Second, _view.First);
        taken.Root.ScaleTo(0.3f, 0.25f);
        await Flow.Delay(150);
        left.Root.ScaleTo(0.3f, 0.25f);
        await HideAsync();
        return choice == ChoiceEnum.First ? _first : _second;
    }

    public async Task<ChoiceEnum> WaitForChoice()
    {
        var choice = ChoiceEnum.None;
        _view.First.Button.ReBind(() => choice = ChoiceEnum.First);
        _view.Second.Button.ReBind(() => choice = ChoiceEnum.Second);
        _view.OnTap = HiglighChoiceButton;
        await Flow.Until(() => choice != ChoiceEnum.None || !_view.Exists());
        _view.OnTap = null;
        // Ends entrance or reminder animations, which would otherwise compete with the shrinking
        // in Show.
        _view.First.Root.StopAnimations();
        _view.Second.Root.StopAnimations();
        return choice;
    }

    /// <summary>Reminds a player who taps beside the cards that he must choose one.</summary>
    public void HiglighChoiceButton()
    {
        // A pulse begun while the card is still growing would return it to that smaller scale.
        _view.First.Root.CompleteAnimations();
        _view.First.Root.ScaleTo(1.1f, 0.25f).ThereAndBack();
    }

    protected override Task DoFill(ChooseTwoPropertyWindowView view)
    {
        Fill(view.First, _first);
        Fill(view.Second, _second);
        return Task.CompletedTask;
    }

    protected override void DoRelease() => _view.Collector.Clear();

    private void Fill(PropertyView card, EnvironmentDynamic item)
    {
        card.Root.LocalScale = Vector3.Zero;
        card.Cost.Text = _context.Services.Environment.GetCost(item).ToString(CultureInfo.InvariantCulture);
        _api.UiTools.DoSprite(card.Icon, item.Key);
    }
}
