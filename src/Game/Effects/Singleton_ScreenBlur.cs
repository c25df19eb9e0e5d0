namespace Tovlin.Effects;

/// <summary>What becomes of a picture of the screen.</summary>
public enum ProcessCommand
{
    Blur = 0,
    Nothing = 1,

    /// <summary>Softer and paler.</summary>
    WashAway = 2,

    /// <summary>Softer and a little nearer.</summary>
    ZoomOut = 3,
}

/// <summary>
/// Takes a picture of the screen and changes it step by step, one in a frame. It is a global texture: whatever wears
/// <see cref="CreateMaterial"/> shows it as it is at the moment.
/// </summary>
public sealed class Singleton_ScreenBlur : Singleton.BehaniourBase
{
    private const string ProcessedScreen = "_twPp_Global_Screen_Effect";
    private const int Passes = 10;

    /// <summary>Pixels. What is soft needs few of them.</summary>
    private const float SheetHeight = 512;

    private static readonly int ProcessedScreenId = ValueNames.IdOf(ProcessedScreen);

    private readonly List<Action> _onFirstRenderList = [];
    private ProcessCommand _processCommand;
    private BlurStep _step;
    private int _passesDone;
    private Snapshot? _screen;

    /// <summary>They take turns: what one shows is painted into the other.</summary>
    private (DrawnTexture Shown, DrawnTexture Other)? _sheets;

    private enum BlurStep
    {
        Off,
        Requested,
        BlurringFullScreen,
    }

    public override string InspectedCategory => Singleton.Categories.RENDERING;

    /// <summary>Lets an image show the picture of the screen instead of its own.</summary>
    public static Material CreateMaterial() => new(new Effect("screen copy") { GlobalTexture = ProcessedScreen });

    /// <param name="onFirstRendered">The picture has been taken and can be shown. When nobody looks there is none, and this comes at
    /// once.</param>
    /// <param name="afterScreenGrab">Nothing leaves a picture that is being changed to its command.</param>
    public void RequestUpdate(Action? onFirstRendered = null, ProcessCommand afterScreenGrab = ProcessCommand.Blur)
    {
        if (!World.Renderer.IsWatched)
        {
            onFirstRendered?.Invoke();
            return;
        }

        if (onFirstRendered is not null)
            _onFirstRenderList.Add(onFirstRendered);
        if (_step == BlurStep.Off || afterScreenGrab != ProcessCommand.Nothing)
            _processCommand = afterScreenGrab;
        _step = BlurStep.Requested;
    }

    protected override void OnFrame()
    {
        switch (_step)
        {
            case BlurStep.Requested:
                TryTakePicture();
                TellWaiting();
                break;
            case BlurStep.BlurringFullScreen:
                MakePass();
                break;
        }
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _screen?.Dispose();
        DropSheets();
    }

    /// <summary>Whoever waits must not wait for ever because there was no memory for a picture.</summary>
    private void TryTakePicture()
    {
        try
        {
            TakePicture();
        }
        catch (Exception e)
        {
            Log.Exception(e, "taking a picture of the screen");
            _step = BlurStep.Off;
        }
    }

    private void TakePicture()
    {
        var old = _screen;
        _screen = World.Renderer.TakeSnapshot();
        World.Materials.Set(ProcessedScreenId, _screen);
        old?.Dispose();
        _passesDone = 0;
        _step = _processCommand == ProcessCommand.Nothing ? BlurStep.Off : BlurStep.BlurringFullScreen;
    }

    private void TellWaiting()
    {
        List<Action> callbacks = [.. _onFirstRenderList];
        _onFirstRenderList.Clear();
        foreach (var callback in callbacks)
        {
            try
            {
                callback();
            }
            catch (Exception e)
            {
                Log.Exception(e, "showing a picture of the screen");
            }
        }
    }

    private void MakePass()
    {
        var (shown, other) = _passesDone == 0 ? LayOutSheets() : _sheets!.Value;
        other.CopyFrom(shown, MaterialOf(_processCommand));
        World.Materials.Set(ProcessedScreenId, other);
        _sheets = (other, shown);
        if (++_passesDone < Passes)
            return;
        _step = BlurStep.Off;
        _screen?.Dispose();
        _screen = null;
    }

    private (DrawnTexture Shown, DrawnTexture Other) LayOutSheets()
    {
        var width = (int)MathF.Round(SheetHeight * _screen!.Width / _screen.Height);
        if (_sheets is not { } sheets || sheets.Shown.Width != width)
        {
            DropSheets();
            sheets = (new("screen, soft", width, (int)SheetHeight), new("screen, softer", width, (int)SheetHeight));
        }

        sheets.Shown.CopyFrom(_screen);
        return sheets;
    }

    private void DropSheets()
    {
        _sheets?.Shown.Dispose();
        _sheets?.Other.Dispose();
        _sheets = null;
    }

    private static Material MaterialOf(ProcessCommand command) => new(command switch
    {
        ProcessCommand.WashAway => "wash-out",
        ProcessCommand.ZoomOut => "zoom-out",
        _ => "blur",
    })
    { Strength = 5 };
}
