namespace Tovlin.Simulation.Character;

/// <summary>What the hero feels. The name is also the name of its sound.</summary>
public enum CharacterEmotionType
{
    None = 0,
    Happiness = 1,
    Satisfaction = 2,
    Yeehaw = 3,
    Sadness = 10,
    Dejection = 11,
    Irritation = 20,
    Anger = 21,
    Fury = 22,
    Anxiety = 30,
    Fear = 31,
    Panic = 32,
    Amazement = 40,
    Surprise = 41,
    Shock = 42,
    Contempt = 50,
    Dislike = 51,
    Passion = 60,
    Gloat = 70,
    Disappointment = 80,
    Pride = 90,
    Embarrassment = 100,
}
