using R3;

namespace Tovlin.Ui.Windows;

/// <summary>The base of the pages of the game. Taps are off while a page comes in.</summary>
public abstract class BaseScreenService2(Context context, GameApi api, UiService ui)
    : WindowService<BaseScreenWindowView>(context, api, ui, bgFadeInTime: 0.1f, canvasFadeTime: 0)
{
    protected override Task<BaseScreenWindowView?> CreateView() => _ui.InitialScreenShow(ViewType);

    protected override void OnShowBegins() => _api.Input.DisableTouch();

    protected override void OnShowEnds() => _api.Input.EnableTouch();

    /// <summary>The settings open over any page, so the language can change under it. Holds until the page has gone.</summary>
    protected void WhenLanguageChanges(Action sayAgain) =>
        _collector.Add(_context.Services.Localization.CurrentLanguage.Skip(1).Subscribe(_ => sayAgain()));
}

/// <summary>A page that knows the class of its view.</summary>
public abstract class BaseScreenService2<TView>(Context context, GameApi api, UiService ui) : BaseScreenService2(context, api, ui)
    where TView : BaseScreenWindowView
{
    /// <summary>The view of the latest show. Once that has ended, it reads as gone and using it does nothing.</summary>
    protected TView _view = null!;

    protected sealed override Task DoFill(BaseScreenWindowView view) => DoFill(_view = (TView)view);

    /// <inheritdoc cref="WindowService{TView}.DoFill"/>
    protected abstract Task DoFill(TView view);
}
