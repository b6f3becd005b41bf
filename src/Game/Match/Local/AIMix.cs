namespace Game;

/// <summary>Which characters join an arena at a moment of the match.</summary>
public static class AIMix
{
    /// <summary>Draws a character by the weights of that time, linear between the moments given; <paramref name="draw"/> is from 0 to 1.</summary>
    public static AIConfigInfo Choose(ILGameRuntimeSP.AIRatio[] ratios, float time, float draw)
    {
        float[] weights = At(ratios, time);
        float sum = 0;
        for (int i = 0; i < weights.Length; i++)
            if (draw < (sum += weights[i]) && LocalResources.AIConfigTable.Find(i) is { } row) return row;
        return LocalResources.AIConfigTable[0];
    }

    /// <summary>The weights by character id; together they are 1.</summary>
    public static float[] At(ILGameRuntimeSP.AIRatio[] ratios, float time)
    {
        int next = Array.FindIndex(ratios, ratio => ratio.time >= time);
        if (next < 0) next = ratios.Length - 1;
        float[] weights = [.. ratios[next].configs];
        if (next > 0)
        {
            ILGameRuntimeSP.AIRatio from = ratios[next - 1];
            float share = Math.Clamp((time - from.time) / (ratios[next].time - from.time), 0, 1);
            for (int i = 0; i < weights.Length; i++) weights[i] = float.Lerp(from.configs[i], weights[i], share);
        }
        float sum = weights.Sum();
        for (int i = 0; i < weights.Length; i++) weights[i] /= sum;
        return weights;
    }
}
