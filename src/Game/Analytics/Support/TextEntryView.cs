namespace Tovlin.Analytics.Support;

/// <summary>A window in which the player enters a text. The caller waits for <see cref="Show"/> and then closes the window.</summary>
public abstract class TextEntryView : TypedView
{
    private const int PollMs = 200;

    public UIButton Close = null!;
    public UIButton Apply = null!;
    public TextField InputField = null!;

    private DynamicData? _dynamic;
    private bool _closed;

    public int MessageLength { get; set; } = 500;

    public override void Construct(GameApi api, Context context)
    {
        base.Construct(api, context);
        _dynamic = context.DynamicData;
    }

    /// <summary>Returns the text in the field when the player presses any of the buttons or the back key.</summary>
    public async Task<string> Show()
    {
        _closed = false;
        Close.ReBind(() => _closed = true);
        Apply.ReBind(() => _closed = true);
        InputField.CharacterLimit = MessageLength;
        InputField.Focus();
        while (!_closed && this.Exists())
            await Flow.RealDelay(PollMs);
        return InputField.Text;
    }

    protected override void OnFrame() => _closed |= BackKey.TryTake(Type, _dynamic?.UI, _dynamic?.Tutorial);
}
