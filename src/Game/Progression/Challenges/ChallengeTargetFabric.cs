namespace Tovlin.Progression.Challenges;

public sealed class ChallengeTargetFabric : FactoryGeneric<IChallengeTargetPrototype>
{
    public IChallengeTargetPrototype? Create(ChallengeTargetPrototype record)
    {
        var prototype = Create(record.Type);
        prototype?.Setup(record.Value);
        return prototype;
    }

    /// <summary>
    /// Creates the target of a challenge. Only targets for jobs are supported; for all others it returns null, because nothing checks them.
    /// </summary>
    public ChallengeTargetBase? CreateTargetFromPrototype(Context context, IChallengeTargetPrototype? prototype)
    {
        if (prototype is not ChallengeWorkTargetPrototype)
            return null;
        var target = new ChallengeWorkTarget();
        target.Setup(context, prototype);
        return target;
    }
}
