namespace Tovlin.Progression.Challenges;

public sealed class ChallengeTargetFabric : FactoryGeneric<IChallengeTargetPrototype>
{
    public IChallengeTargetPrototype? Create(ChallengeTargetPrototype record)
    {
        var prototype = Create(record.Type);
        prototype?.Setup(record.Value);
        return prototype;
    }

    /// <summary>Only jobs make a target: nothing would ever mark an amount of money as reached.</summary>
    public ChallengeTargetBase? CreateTargetFromPrototype(Context context, IChallengeTargetPrototype? prototype)
    {
        if (prototype is not ChallengeWorkTargetPrototype)
            return null;
        var target = new ChallengeWorkTarget();
        target.Setup(context, prototype);
        return target;
    }
}
