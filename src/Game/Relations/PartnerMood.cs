using R3;

namespace Tovlin.Relations;

public enum PartnerState
{
    Well = 0,

    /// <summary>She stands there with folded arms and looks away.</summary>
    Hurt = 1,

    /// <summary>She isn't at home, and will be back.</summary>
    Away = 2,

    /// <summary>She has left him, and only writes.</summary>
    Gone = 3,
}

/// <summary>What an answer has done to the partner stays until the story that comes of it. Nothing that he buys ends it sooner.</summary>
public sealed class PartnerMood : IService
{
    private readonly Context _context;

    public PartnerMood(Context context)
    {
        _context = context;
        Observable.Merge(
                context.Events.Story.OnStoryEnd.AsUnitObservable(), context.Events.Cycle.DayObservable.AsUnitObservable(),
                context.Events.Properties.OnAnyPropertyChanged.AsUnitObservable())
            .Subscribe(_ => UpdateJoy());
    }

    public PartnerState State => PartnerState.Well;

    public int DaysToNews => 0;

    public bool IsHome => State is PartnerState.Well or PartnerState.Hurt;

    /// <summary>They live together, and nothing stands between them.</summary>
    public bool IsGladWithHim => State == PartnerState.Well && Level > 0;

    /// <summary>The joy that she brings him every month. He only has it while they are well with each other.</summary>
    public float MonthlyJoy => _context.DynamicData.Environment[PropertyType.Relations].Current.MonthlyBonus
        .Find(bonus => bonus.Type == PropertyType.Joy)?.Value ?? 0;

    /// <summary>Whom he has hurt, or who isn't there, takes no further step with him.</summary>
    public bool SaysYes => State is PartnerState.Well or PartnerState.Gone;

    public bool HasToTalk => false;

    public bool IsAskedBack => false;

    private int Level => _context.DynamicData.Environment[PropertyType.Relations].Current.Level;

    private void UpdateJoy()
    {
        var joy = _context.Services.Joy;
        var felt = State == PartnerState.Well ? MonthlyJoy : 0;
        if (_context.DynamicData.Joy.AdditionalBonus.GetValueOrDefault(PropertyType.Relations) == felt)
            return;
        joy.AddAdditionalExpenses(PropertyType.Relations, felt);
        joy.UpdateExpenses();
    }
}
