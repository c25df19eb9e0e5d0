/*
 * Opens a window with a slider and returns the chosen amount to the caller. Show waits on _status,
 * which the buttons' handlers set, and on _view, which OnBeforeAppear stores and OnBeforeHide
 * clears.
 */
namespace Tovlin.Ui.Dialogs;

/// <summary>Lets the player choose an amount of money with a slider.</summary>
public sealed class ChooseMoneySliderScreenService(Context context, GameApi api, UiService ui) : BaseScreenService(context, api, ui)
{
    /// <summary>The result when the player closes the window without a choice.</summary>
    public const double Nothing = -1;

    private ChooseMoneySliderWindowView? _view;
    private Result _status;

    public enum Result
    {
        None = 0,
        Apply = 1,
        Close = 2,
    }

    public override ViewType ViewType => TovlinViewType.ChooseMoneySliderWindowView;

    /// <summary>Asks for an amount and returns it, or <see cref="Nothing"/>.</summary>
    public async Task<double> Show(ChooseMoneySliderWindowView.Data data)
    {
        // Without this reset, the choice from the last time would end the wait below at once.
        _status = Result.None;
        await ShowAsyncInner(data);
        // The second condition ends the wait if the window goes without a button press; _status is
        // then still None, so the result is Nothing.
        await Flow.Until(() => _status != Result.None || !_view.Exists());
        // Read before HideAsync, because hiding clears _view.
        var amount = _status == Result.Apply ? _view!.Slider.Value : Nothing;
        await HideAsync();
        return amount;
    }

    protected override Task OnBeforeAppear(TypedView view, ViewData viewData)
    {
        var data = (ChooseMoneySliderWindowView.Data)viewData;
        _view = (ChooseMoneySliderWindowView)view;
        (_view.Slider.Min, _view.Slider.Max) = ((int)data.Min, (int)data.Max);
        _view.Slider.ReBind(OnValueChanged);
        // Called once by hand, so that the text shows the starting amount before the slider moves.
        OnValueChanged(_view.Slider.Value);
        _view.Description.Text = data.Description;
        _view.Close.Object.SetActive(!data.HideCloseButton);
        _view.Apply.ReBind(() => _status = Result.Apply);
        _view.Close.ReBind(() => _status = Result.Close);
        return Task.CompletedTask;
    }

    protected override void OnBeforeHide() => _view = null;

    public void OnValueChanged(float value) => _view!.MoneyText.Text = value.ToReadableString();
}
