/*
 * Fills the device with 16 MB pictures and checks which of them the texture budget drops, and
 * which it makes anew when they are shown again.
 */
using Engine;

namespace Tests;

public class TextureBudgetTests : EngineTest
{
    /// <summary>16 MB.</summary>
    const int c_Side = 2048;

    readonly SceneObject m_Canvas;
    readonly List<int> m_Made = [];

    public TextureBudgetTests() => m_Canvas = new SceneObject("Canvas", Root).Add<Canvas>().Owner;

    RawImage Show(int number)
    {
        Picture Make()
        {
            m_Made.Add(number);
            return new Picture(c_Side, c_Side, []);
        }

        RawImage image = new SceneObject("Picture", m_Canvas) { Size = new(100) }.Add<RawImage>();
        // Make runs once here and is also handed to the texture, so a number is noted again
        // whenever its dropped picture has to be rebuilt.
        image.Texture = Make().ToTexture(Make);
        Step();
        return image;
    }

    [Fact]
    public void Over_the_budget_the_oldest_go_and_come_back_when_they_are_shown()
    {
        Show(0);
        List<RawImage> hidden = [];
        for (int number = 1; number <= 30; number++)
        {
            hidden.Add(Show(number));
            hidden[^1].Enabled = false;
        }
        Assert.InRange(Device.TextureBytes, 1, TextureBudget.MostBytes);

        m_Made.Clear();
        hidden[0].Enabled = hidden[^1].Enabled = true;
        Step();
        // Picture 1 was the oldest hidden one and had been dropped, so it is made again; picture
        // 30 was still there.
        Assert.Equal([1], m_Made);
    }

    [Fact]
    public void What_is_on_the_screen_stays_even_over_the_budget()
    {
        for (int number = 0; number < 10; number++) Show(number);
        Step(5);
        Assert.Equal(10, m_Made.Count);
    }

    [Fact]
    public void What_was_not_drawn_for_long_goes_and_all_goes_before_a_match()
    {
        Show(0);
        Show(1).Enabled = false;
        Step(TextureBudget.LongestIdleFrames + 60);
        // One picture's bytes remain: the shown one. ReleasePictures then drops that as well,
        // though it is still on the screen.
        Assert.Equal(4 * c_Side * c_Side, Device.TextureBytes);
        Application.ReleasePictures();
        Assert.Equal(0, Device.TextureBytes);
    }
}
