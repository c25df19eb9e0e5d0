/*
 * Picks the skin of a partner's figure from a key and the hero's age, then loops the idle
 * animation. Showing the partner in person and the still pose both go through Init, while the two
 * reactions share React, which leads back to idle. The picture variant hands its work to the
 * sprite service and touches no figure.
 */
namespace Tovlin.Relations;

/// <summary>The partner's figure, wherever he is shown.</summary>
public sealed class RelationAnimationController : Component
{
    public Figure Skeleton = null!;
}

/// <summary>Dresses the partner and lets him react. All of these end at once; the figure goes on by itself.</summary>
public sealed class RelationAnimationService : IService
{
    private const string Idle = "idle";

    private readonly TovlinSpriteService _spriteService;
    private readonly PlayerInfoContainer.Dynamic _player;

    public RelationAnimationService(Context context, GameApi api)
    {
        _ = api;
        _player = context.DynamicData.PlayerInfo;
        _spriteService = context.Services.Sprites;
    }

    public Task Init(RelationAnimationController controller, string key)
    {
        var partner = HeroLooks.Loaded.PartnerOf(key);
        var silver = $"silver-{partner}";
        // The silver skin is added only if the figure's data has it: at 60, partner "x" wears "x
        // silver-x", otherwise just "x".
        var isSilver = _player.Age >= PlayerUtils.SilverAge && controller.Skeleton.Data?.Skins.ContainsKey(silver) == true;
        controller.Skeleton.SetSkin(isSilver ? $"{partner} {silver}" : partner);
        // Undoes the freeze that PlayStatic leaves on a figure.
        controller.Skeleton.IsFrozen = false;
        controller.Skeleton.Play(Idle, loop: true);
        return Task.CompletedTask;
    }

    /// <summary>Stands still, for lists.</summary>
    public void PlayStatic(RelationAnimationController controller, string key)
    {
        Init(controller, key);
        // Must follow Init, which unfreezes the figure and has finished by the time it returns.
        controller.Skeleton.IsFrozen = true;
    }

    /// <summary>The partner as a picture.</summary>
    public Task UpdateOnMainScreen(Image? image, string key) => _spriteService.SetRelationsOnMainScreen(image, key);

    /// <summary>The partner in person.</summary>
    public Task UpdateOnMainScreen(RelationAnimationController controller, string key) => Init(controller, key);

    public Task Action(RelationAnimationController controller) => React(controller, "wave");

    public Task Kiss(RelationAnimationController controller) => React(controller, "joy");

    private static async Task React(RelationAnimationController controller, string animation)
    {
        var entry = controller.Skeleton.Play(animation);
        await entry.Over;
        // During the wait the figure may have been destroyed or have started another animation,
        // which idle must not cut off.
        if (controller.Exists() && controller.Skeleton.Current() == entry)
            controller.Skeleton.Play(Idle, loop: true);
    }
}
