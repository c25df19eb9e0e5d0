namespace Tovlin.Tutorials;

/// <content>The first minute of the first life: the owner of the bench tells a newcomer where one begins.</content>
public sealed partial class FtueHub
{
    private const string BenchOwner = "action_event_26";
    private const int LineMs = 3600;

    private static readonly (bool IsGuest, string Text)[] FirstWords =
    [
        (true, "ftue.zth.01"),
        (false, "ftue.zth.02"),
        (false, "ftue.zth.04"),
        (true, "ftue.zth.05"),
        (true, "ftue.next_work.03"),
    ];

    private Task _welcome = Task.CompletedTask;

    /// <summary>Somebody visits the very first life as it begins. Off for who has other plans with it.</summary>
    public bool HasWelcome { get; set; } = true;

    /// <summary>Holds nobody up: days pass, a tap brings the next line, and who goes elsewhere has heard enough.</summary>
    private async Task Welcome()
    {
        await Flow.Delay(1500);
        if (!IsFree())
            return;
        await _persona.ShowGuest(BenchOwner);
        foreach (var (isGuest, key) in FirstWords.TakeWhile(_ => IsFree()))
        {
            var text = Text(key);
            var isRead = Task.WhenAny(_persona.WaitAnyKey(), Flow.Delay(LineMs));
            await (isGuest ? _persona.GuestSay(text, isRead) : _persona.DaskSay(text, isRead));
        }

        await _persona.HideGuest();
        PointAtGoal();
    }
}
