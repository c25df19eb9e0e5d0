using System.Globalization;
using R3;

namespace Tovlin.Tutorials.Conditions;

/// <summary>A condition for the start of a tutorial or of one of its steps.</summary>
public interface ITutorialTrigger
{
    void Initialize(Context context, TutorialTriggerPrototype prototype);

    /// <summary>Whether the condition is met. Checking it changes nothing.</summary>
    bool CheckStart();

    /// <summary>Fires whenever the result of <see cref="CheckStart"/> may have changed.</summary>
    Observable<Unit> Bind();
}

/// <summary>Creates triggers by the class names in the table.</summary>
public sealed class TutorialTriggerFactory : FactoryGeneric<ITutorialTrigger>
{
    /// <exception cref="InvalidDataException">There is no such class, or the record lacks what it needs.</exception>
    public ITutorialTrigger Create(Context context, TutorialTriggerPrototype record)
    {
        var trigger = Create(record.Type) ?? throw new InvalidDataException($"There is no trigger {record.Type}");
        trigger.Initialize(context, record);
        return trigger;
    }
}

/// <summary>The base of all triggers, with access to the game and to the trigger's record.</summary>
public abstract class TutorialTrigger : ITutorialTrigger
{
    protected Context _context = null!;

    private TutorialTriggerPrototype _prototype = null!;

    protected string Value => Convert.ToString(_prototype.Value, CultureInfo.InvariantCulture) ?? "";

    public virtual void Initialize(Context context, TutorialTriggerPrototype prototype) => (_context, _prototype) = (context, prototype);

    public abstract bool CheckStart();

    public abstract Observable<Unit> Bind();

    protected string? Argument(string key) =>
        _prototype.Args.TryGetValue(key, out var value) ? Convert.ToString(value, CultureInfo.InvariantCulture) : null;

    protected string Required(string key) => Argument(key) ?? throw new InvalidDataException($"{_prototype.Type} lacks {key}");

    protected int RequiredLevel(string key) => (int)Math.Round(double.Parse(Required(key), CultureInfo.InvariantCulture));
}
