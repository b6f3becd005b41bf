using BenchmarkDotNet.Attributes;
using Engine;
using Game;

namespace Benchmarks;

/// <summary>A camera's picture becomes a photo of the album, which the game does on another thread. Budget: a second.</summary>
[MemoryDiagnoser]
public class PhotoBenchmarks
{
    readonly Picture m_Picked = new(4000, 3000);

    [GlobalSetup]
    public void Prepare()
    {
        for (int i = 0; i < m_Picked.Pixels.Length; i++) m_Picked.Pixels[i] = 0xFF000000 | (uint)i;
    }

    [Benchmark]
    public int ScaleAndPack()
    {
        Picture full = TextureUtility.RescaleAndKeepAspect(TextureUtility.CropTexture(m_Picked), 800);
        return Pictures.Jpeg(TextureUtility.RescaleAndKeepAspect(full, 100), 85).Length + Pictures.Jpeg(full, 85).Length;
    }
}
