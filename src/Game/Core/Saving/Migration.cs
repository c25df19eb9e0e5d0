namespace Tovlin.Core.Saving;

/// <summary>Changes the saves of older builds for one build. So far none has had anything to change.</summary>
public abstract class Migration
{
    public virtual void Migrate(StaticData currentStaticData, PersistentData persistent)
    {
    }
}

public sealed class MigrationToVersion340 : Migration;

public sealed class MigrationToVersion346 : Migration;

public sealed class MigrationToVersion361 : Migration;

public sealed class MigrationToVersion365 : Migration;

public sealed class MigrationToVersion373 : Migration;

public sealed class MigrationToVersion385 : Migration;

public sealed class MigrationToVersion395 : Migration;

/// <summary>Meant for a save in a file of its own, so it is no step of the <see cref="MigrationManager"/>.</summary>
public sealed class MigrationToVersion390
{
    public void Migrate(StaticData currentStaticData, PersistentData persistent, SaveContainer container) =>
        ArgumentNullException.ThrowIfNull(persistent);
}
