namespace Tovlin.Core.Sprites;

/// <summary>The pictures of warnings, which must be available at once.</summary>
public sealed class UIResources
{
    public UIAtlases uiAtlases = new();

    /// <summary>The addresses of the pictures.</summary>
    public sealed class UIAtlases
    {
        public string warning = "";
        public string criticalJoy = "";
        public string criticalHealth = "";

        public Sprite GetWarning() => World.Current.Sprites.Get(warning);

        public Sprite GetCriticalJoy() => World.Current.Sprites.Get(criticalJoy);

        public Sprite GetCriticalHealth() => World.Current.Sprites.Get(criticalHealth);
    }
}

/// <summary>The component of the scene that holds the <see cref="UIResources"/>.</summary>
public sealed class UIResourceReference : Component
{
    public UIResources? UIResourcesReference => field ??= World.Resources.Config<UIResources>(nameof(UIResources));
}
