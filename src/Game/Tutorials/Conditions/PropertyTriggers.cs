/*
 * Decides from one property of the hero whether a tutorial or a step may start. Initialize must
 * run first, because it reads the property type and the limits from the trigger's record and keeps
 * them in fields. After that, CheckStart compares those limits with the present state of the game,
 * and Bind tells when to compare again. The derived classes share the property type, the present
 * item and Bind, and differ in what they compare.
 */
using R3;

namespace Tovlin.Tutorials.Conditions;

/// <summary>The base of triggers that check one kind of property of the hero.</summary>
public abstract class PropertyTutorialTrigger : TutorialTrigger
{
    protected PropertyType _propertyType;

    /// <summary>
    /// Looked up again at each read, so a check sees the item that the hero has now. It can be
    /// null, and both checks that use it then fail.
    /// </summary>
    protected EduEnvWorkPrototype? Current => _context.Services.TypedPrototypeProvider.GetCurrentPrototype(_propertyType);

    public override void Initialize(Context context, TutorialTriggerPrototype prototype)
    {
        // The base must store the record first, because Value reads it in the next line.
        base.Initialize(context, prototype);
        // The trigger's value is the name of a property type in upper or lower case. An unknown
        // name throws here, when the trigger is created, and not at the first check.
        _propertyType = Enum.Parse<PropertyType>(Value, ignoreCase: true);
    }

    public override Observable<Unit> Bind() =>
        _context.Events.Properties.OnAnyPropertyChanged.AsUnitObservable().Merge(_context.Events.Cycle.MonthObservable.AsUnitObservable());
}

/// <summary>True if the hero meets all requirements of the item with the level "levelAvailable".</summary>
public sealed class TutorialPropertyAvailableTrigger : PropertyTutorialTrigger
{
    private int _levelAvailable;

    private List<EduEnvWorkPrototype> Items => _context.Services.TypedPrototypeProvider.GetPropertyPrototypes(_propertyType)
        ?? throw new InvalidDataException($"There are no items of {_propertyType}");

    public override void Initialize(Context context, TutorialTriggerPrototype prototype)
    {
        base.Initialize(context, prototype);
        _levelAvailable = RequiredLevel("levelAvailable");
    }

    /// <summary>
    /// Only a missing list throws. If the list has no item with this level, the condition counts as
    /// met.
    /// </summary>
    public override bool CheckStart() =>
        Items.Find(item => item.Level == _levelAvailable) is not { } item || _context.Services.Requirements.Check(item);
}

/// <summary>
/// True if the hero has reached "levelCurrent", or the level in the setting that "CheckFromBalance" names. If "isFit" is false, the
/// result is reversed.
/// </summary>
public sealed class TutorialPropertyOwnedTrigger : PropertyTutorialTrigger
{
    private int _levelCurrent;
    private bool _checkIfFit = true;

    public override void Initialize(Context context, TutorialTriggerPrototype prototype)
    {
        base.Initialize(context, prototype);
        // "levelCurrent" must be in the record even if "CheckFromBalance" replaces it, because it
        // is read first and throws if it is missing.
        var (written, settings) = (RequiredLevel("levelCurrent"), context.StaticData.GeneralSettings);
        // An unknown setting name gives level 0, so a hero with a job of any level from 0 up has
        // reached it.
        _levelCurrent = Argument("CheckFromBalance") switch
        {
            null => written,
            "ShowTutorialAdAtWork" => settings.ShowTutorialAdAtWork,
            "OpenCasinoAtWork" => settings.OpenCasinoAtWork,
            _ => 0,
        };
        if (Argument("isFit") is { } isFit)
            _checkIfFit = bool.Parse(isFit);
    }

    /// <summary>
    /// Comparing with the flag does the reversal: a level that isn't reached (false) with "isFit"
    /// false gives true.
    /// </summary>
    public override bool CheckStart() => HasLevel(_context.DynamicData, _context.Services.Education) == _checkIfFit;

    /// <summary>
    /// Work needs a job even for level 0. Education asks about exactly this course, which may still
    /// be running. In the last case a missing item gives null, and the comparison is then false,
    /// also for level 0.
    /// </summary>
    private bool HasLevel(DynamicData state, EducationService courses) => _propertyType switch
    {
        PropertyType.Work => state.Work.HasWork && state.Work.Level >= _levelCurrent,
        PropertyType.Health => state.Health.Value.Value >= _levelCurrent,
        PropertyType.Joy => state.Joy.Value.Value >= _levelCurrent,
        PropertyType.Age => state.PlayerInfo.Age >= _levelCurrent,
        PropertyType.Education => courses.IsCompleted(_levelCurrent) || courses.IsActive(_levelCurrent),
        _ => Current?.Level >= _levelCurrent,
    };
}

/// <summary>True if the id of the hero's present item is one of "ids".</summary>
public sealed class TutorialEnvironmentIdTrigger : PropertyTutorialTrigger
{
    private string[] _Ids = [];

    public override void Initialize(Context context, TutorialTriggerPrototype prototype)
    {
        base.Initialize(context, prototype);
        // The parts aren't trimmed, so the list must have no spaces: "a, b" would give " b", which
        // doesn't equal the id "b".
        _Ids = Required("ids").Split(',');
    }

    public override bool CheckStart() => Current is { } item && _Ids.Contains(item.ID);
}
