using R3;

namespace Tovlin.Ui.Windows;

/// <summary>The base of full pages. The player's taps are ignored while a page opens.</summary>
public abstract class BaseScreenService2(Context context, GameApi api, UiService ui)
    : WindowService<BaseScreenWindowView>(context, api, ui, bgFadeInTime: 0.1f, canvasFadeTime: 0)
{
    protected override Task<BaseScreenWindowView?> CreateView() => _ui.InitialScreenShow(ViewType);

    protected override void OnShowBegins() => _api.Input.DisableTouch();

    protected override void OnShowEnds() => _api.Input.EnableTouch();

    /// <summary>
    /// Calls back when the player changes the language while this page is open. He can, because the settings open over any page.
    /// </summary>
    protected void WhenLanguageChanges(Action sayAgain) =>
        _collector.Add(_context.Services.Localization.CurrentLanguage.Skip(1).Subscribe(_ => sayAgain()));
}

/// <summary>The base of pages that know the type of their view.</summary>
public abstract class BaseScreenService2<TView>(Context context, GameApi api, UiService ui) : BaseScreenService2(context, api, ui)
    where TView : BaseScreenWindowView
{
    /// <summary>
    /// The view of the latest show. After the page has closed, <c>Exists()</c> returns false for it, and using it does nothing.
    /// </summary>
    protected TView _view = null!;

    protected sealed override Task DoFill(BaseScreenWindowView view) => DoFill(_view = (TView)view);

    /// <inheritdoc cref="WindowService{TView}.DoFill"/>
    protected abstract Task DoFill(TView view);
}
