namespace Tovlin.Screens.Markets;

/// <summary>What can be told from a card at a glance.</summary>
public enum CardLook
{
    /// <summary>To be had.</summary>
    Open,

    /// <summary>What the player has now.</summary>
    Current,

    /// <summary>Behind him.</summary>
    Done,

    /// <summary>Waits for something else.</summary>
    Locked,
}

/// <summary>The looks that all cards of markets share.</summary>
public sealed class MarketCard : Component
{
    private const float LockedPicture = 0.4f;

    public Panel Well = null!;

    /// <summary>Whatever is seen of the thing.</summary>
    public Group? Picture;
    public Label Title = null!;
    public Label RewardPerMonth = null!;
    public Label? Info;

    /// <summary>How a sum reads: what is earned stands out, what it costs doesn't.</summary>
    public string SumStyle { get; set; } = "sum-money";

    /// <summary>Null before the card is first filled.</summary>
    public CardLook? Look
    {
        get;
        set
        {
            if (field == value || value is null)
                return;
            field = value;
            Dress(value.Value);
        }
    }

    /// <summary>The whole card answers a tap; without an action it lies still.</summary>
    public void BindTap(Action? action)
    {
        var button = Get<UIButton>()!;
        button.ReBind(action);
        button.Enabled = button.Button.Enabled = action is not null;
    }

    private void Dress(CardLook look)
    {
        var theme = World.Views.Theme;
        var isLocked = look == CardLook.Locked;
        Get<Panel>()!.Look = look switch
        {
            CardLook.Current => theme.Panels["card-current"],
            CardLook.Done => theme.Panels["card-done"],
            CardLook.Locked => theme.Panels["card-locked"],
            _ => Get<CardCell>()?.CommonBg ?? theme.Panels["card"],
        };
        Well.Look = theme.Panels[look switch
        {
            CardLook.Current => "well-current",
            CardLook.Locked => "well-locked",
            _ => "well",
        }];
        Title.Style = theme.Texts[isLocked ? "locked-title" : "card-title"];
        RewardPerMonth.Style = theme.Texts[isLocked ? "locked-sum" : SumStyle];
        if (Picture is { } picture)
            picture.Alpha = isLocked ? LockedPicture : 1;
        if (Info is { } info)
            info.Style = theme.Texts[isLocked ? "locked-note" : "card-note"];
    }
}
