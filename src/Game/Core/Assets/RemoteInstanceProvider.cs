namespace Tovlin.Core.Assets;

/// <summary>Builds scene objects from templates by address. They live until they are released.</summary>
public sealed class RemoteInstanceProvider
{
    public Task<SceneObject> Load(string assetName, SceneObject? parent = null) => World.Current.Assets.Create(assetName, parent).Task;

    /// <summary>The component of the new object; none when it has no such one.</summary>
    public async Task<T?> Load<T>(string assetName, SceneObject? parent = null)
        where T : class => (await Load(assetName, parent)).Get<T>();

    /// <summary>From the template that is named like the class.</summary>
    public Task<T?> LoadByTypename<T>(SceneObject? parent = null)
        where T : class => Load<T>(typeof(T).Name, parent);

    public void Release(SceneObject? instance) => World.Current.Assets.Release(instance);

    public void Release(Component? instance) => Release(instance?.Object);
}
