namespace Tovlin.Ui.Windows;

/// <summary>The base of all dialogs.</summary>
public abstract class BaseDialogService(Context context, GameApi api, UiService ui)
    : WindowService<BaseDialogView>(context, api, ui, bgFadeInTime: 0.05f, canvasFadeTime: 0.05f)
{
    /// <summary>How long a picture fades in after it was loaded, in seconds.</summary>
    public static float ItemImageFadeTime { get; set; } = 0.25f;

    protected override Task<BaseDialogView?> CreateView() => _ui.InitialDIalogShow(ViewType);

    /// <summary>Loads a picture by its key and fades it in.</summary>
    protected void DoSprite(Image image, string key) => DoSprite(image, () => _spriteService.SetSprite(image, key));

    /// <summary>Fades a picture in when the task that loads it has ended.</summary>
    protected void DoSprite(Image image, Task settingSprite) => DoSprite(image, () => settingSprite);

    /// <param name="image">The image. It stays invisible until its picture is loaded.</param>
    /// <param name="setSprite">Loads the picture and sets it.</param>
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

/// <summary>The base of dialogs that know the type of their view.</summary>
public abstract class BaseDialogService<TView>(Context context, GameApi api, UiService ui) : BaseDialogService(context, api, ui)
    where TView : BaseDialogView
{
    /// <summary>
    /// The view of the latest show. After the dialog has closed, <c>Exists()</c> returns false for it, and using it does nothing.
    /// </summary>
    protected TView _view = null!;

    protected sealed override Task DoFill(BaseDialogView view) => DoFill(_view = (TView)view);

    /// <inheritdoc cref="WindowService{TView}.DoFill"/>
    protected abstract Task DoFill(TView view);
}
