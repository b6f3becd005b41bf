/*
 * Adds at most one computer snake per Update, once the interval has passed and while the scene
 * counts fewer than aiCount; AIMix chooses its character and Place its position.
 */
using System.Numerics;
using Game;
using Zavur_Uraz;

namespace Tools.Arena;

/// <summary>Keeps an arena full of computer snakes as the local server does.</summary>
sealed class Population(Scene scene, ILGameRuntimeSP.Params settings, Random random)
{
    float m_Last;

    public void Update(float time)
    {
        if (time - m_Last < settings.compensateAIInterval) return;
        // Set before the count is checked, so a full arena uses up the interval too.
        m_Last = time;
        if (scene.GetAICount() >= settings.aiCount) return;
        AIConfigInfo row = AIMix.Choose(settings.aiRatio, time, random.NextSingle());
        scene.CreateSlitherAI(settings.initialScore, 0, LocalServerSP.ConvertAIParams(row, 0),
            Place(random.NextSingle() < settings.aiOutsideRatio), Vector2.UnitX);
    }

    public Vector2 Place(bool outsideFirst)
    {
        scene.FindBestFitPosition(settings.emptySize, settings.tryFitCount, outsideFirst, Vector2.Zero, out Vector2 place);
        return place;
    }
}
