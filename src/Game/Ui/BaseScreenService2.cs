namespace Tovlin.Ui;

/// <summary>The base of the pages of the game. Taps are off while a page comes in.</summary>
public abstract class BaseScreenService2(Context context, GameApi api, UiService ui) : WindowService<BaseScreenWindowView>(context, api, ui)
{
    protected override Task<BaseScreenWindowView?> CreateView() => _ui.InitialScreenShow(ViewType);

    protected override void OnShowBegins() => _api.Input.DisableTouch();

    protected override void OnShowEnds() => _api.Input.EnableTouch();
}
