namespace Tovlin.Simulation.Money;

/// <summary>What a change of money was for. The accounts use the names as keys.</summary>
public enum AccountingType
{
    none = 0,
    environment = 1,
    health_joy = 2,

    /// <summary>
    /// Not used: the cost of living in a home is <see cref="environment"/>, and the money from tenants is <see cref="home_rent"/>.
    /// </summary>
    rent = 3,
    income_soft_offer = 4,
    income_iap_offer = 5,
    house_upgrades = 6,
    food_upgrades = 7,
    home_rent = 8,
    main_screen = 9,
    apply = 10,
    events = 11,
    jobs = 12,
    dig_game = 13,
    offline = 14,
    money_gun = 15,
    car_mechanic = 16,
    business = 17,
    challenge = 18,
    iap_shop = 19,
    support = 20,
    rate_us = 21,
    salary_reward = 22,
    money_reward = 23,
    balanced_reward = 24,
    goals = 25,
    casino = 26,
    cheats = 27,
    daily = 28,
    education_skip = 29,
    work = 30,
    bank = 31,
    cashback = 32,
    loan = 33,
    stock = 34,
    goose = 35,
    flyers = 36,
    relation = 37,
    garage = 38,
    slots = 39,
    battle_pass = 40,
    ad_offer = 41,
    interstitial = 42,
    collection_reward = 43,
}
