namespace Tovlin.Analytics.Support;

/// <summary>A window in which the player writes something. Whoever has opened it awaits <see cref="Show"/> and takes it away.</summary>
public abstract class TextEntryView : TypedView
{
    private const int LookMs = 200;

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

    /// <summary>What stands in the field when the player is done, whichever button he says it with.</summary>
    public async Task<string> Show()
    {
        _closed = false;
        Close.ReBind(() => _closed = true);
        Apply.ReBind(() => _closed = true);
        InputField.CharacterLimit = MessageLength;
        InputField.Focus();
        while (!_closed && this.Exists())
            await Flow.RealDelay(LookMs);
        return InputField.Text;
    }

    protected override void OnFrame() => _closed |= BackKey.TryTake(Type, _dynamic?.UI, _dynamic?.Tutorial);
}
