namespace Zavur_Uraz;

/// <summary>The curves that give an arena its feel, as keys in ascending order. tools/ has the bots that measure them.</summary>
public static class ArenaTuning
{
    public static readonly Vector2[] ScoreWidth = [new(0.2f, 0.32f), new(5, 0.5f), new(30, 0.85f), new(100, 1.3f), new(300, 1.9f), new(1000, 2.6f)];
    public static readonly Vector2[] ScoreLength = [new(0.2f, 1.6f), new(5, 5), new(30, 13), new(100, 25), new(300, 40), new(1000, 60)];
    public static readonly Vector2[] WidthView = [new(0.32f, 4.2f), new(0.85f, 5.6f), new(1.6f, 8), new(2.6f, 11)];
    /// <summary>Turning speed times width.</summary>
    public static readonly Vector2[] WidthRotateNormal = [new(0.32f, 1.6f), new(0.85f, 2.4f), new(1.6f, 3.2f), new(2.6f, 4)];
    public static readonly Vector2[] WidthRotateFast = [new(0.32f, 1.9f), new(0.85f, 2.8f), new(1.6f, 3.7f), new(2.6f, 4.6f)];

    public static InnerSceneParams SceneParams() => new()
    {
        scoreWidth = ScoreWidth, scoreWidthCount = (uint)ScoreWidth.Length,
        scoreLength = ScoreLength, scoreLengthCount = (uint)ScoreLength.Length,
        widthView = WidthView, widthViewCount = (uint)WidthView.Length,
        widthRotateNormal = WidthRotateNormal, widthRotateNormalCount = (uint)WidthRotateNormal.Length,
        widthRotateFast = WidthRotateFast, widthRotateFastCount = (uint)WidthRotateFast.Length,
    };

    /// <summary>The ten personalities by configuration id, from the timid to the deadly; 7 is the test pilot.</summary>
    public static InnerAIParams[] Personalities() =>
    [
        Personality(0, aHead: 3, avoid: 1.2f, agressive: 0, agile: 0.05f, sight: 0.6f),
        Personality(1, aHead: 2, avoid: 0.8f, agressive: 0, agile: 0.1f, sight: 0.4f),
        Personality(2, aHead: 4, avoid: 1.5f, agressive: 0.1f, agile: 0.2f, sight: 0.8f),
        Personality(3, aHead: 4, avoid: 1.2f, agressive: 0.3f, agile: 0.3f, sight: 0.8f),
        Personality(4, aHead: 5, avoid: 2.2f, agressive: 0, agile: 0.1f, sight: 1),
        Personality(5, aHead: 5, avoid: 1.5f, agressive: 0.5f, agile: 0.4f, sight: 1),
        Personality(6, aHead: 5, avoid: 1.2f, agressive: 0.7f, agile: 0.5f, sight: 1),
        Personality(7, aHead: 6, avoid: 1.8f, agressive: 0.5f, agile: 0.3f, sight: 1.2f),
        Personality(8, aHead: 6, avoid: 1.5f, agressive: 0.9f, agile: 0.6f, sight: 1.2f),
        Personality(9, aHead: 6, avoid: 1.5f, agressive: 1, agile: 0.8f, sight: 1.5f),
    ];

    static InnerAIParams Personality(int id, float aHead, float avoid, float agressive, float agile, float sight) => new()
    {
        configID = id, aHeadDist = aHead, avoidRadius = avoid, agressive = agressive, agile = agile, findBeanDist = sight,
        desperateFactor = 1, eatBeanFactor = 1, minThinkInterval = 2, maxThinkInterval = 6, minWanderInterval = 1, maxWanderInterval = 3,
    };
}
