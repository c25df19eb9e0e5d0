namespace Tovlin.Device;

public interface IPlatformGameManager : IService;
