namespace Tovlin.Ui.Windows;

/// <summary>The base of all dialogs.</summary>
public abstract class BaseDialogService(Context context, GameApi api, UiService ui)
    : WindowService<BaseDialogView>(context, api, ui, bgFadeInTime: 0.05f, canvasFadeTime: 0.05f)
{
    /// <summary>Seconds in which a picture that has come fades in.</summary>
    public static float ItemImageFadeTime { get; set; } = 0.25f;

    protected override Task<BaseDialogView?> CreateView() => _ui.InitialDIalogShow(ViewType);

    /// <summary>Fades a picture in when it has come.</summary>
    protected void DoSprite(Image image, string key) => DoSprite(image, () => _spriteService.SetSprite(image, key));

    /// <summary>For a picture that is on its way already.</summary>
    protected void DoSprite(Image image, Task settingSprite) => DoSprite(image, () => settingSprite);

    /// <param name="image">Unseen until its picture is there.</param>
    /// <param name="setSprite">Puts the picture into it.</param>
    protected void DoSprite(Image image, Func<Task> setSprite) => FadeIn(image, setSprite).Forget($"showing a picture in {ViewType}");

    private static async Task FadeIn(Image image, Func<Task> setSprite)
    {
        image.StopAnimations();
        image.Alpha = 0;
        await setSprite();
        if (!image.Exists())
            return;
        image.Object.SetActive(true);
        image.FadeTo(1, ItemImageFadeTime);
    }
}

/// <summary>A dialog that knows the class of its view.</summary>
public abstract class BaseDialogService<TView>(Context context, GameApi api, UiService ui) : BaseDialogService(context, api, ui)
    where TView : BaseDialogView
{
    /// <summary>The view of the latest show. Once that has ended, it reads as gone and using it does nothing.</summary>
    protected TView _view = null!;

    protected sealed override Task DoFill(BaseDialogView view) => DoFill(_view = (TView)view);

    /// <inheritdoc cref="WindowService{TView}.DoFill"/>
    protected abstract Task DoFill(TView view);
}
