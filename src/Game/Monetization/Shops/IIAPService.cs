namespace Tovlin.Monetization.Shops;

public interface IIAPService : IService;
