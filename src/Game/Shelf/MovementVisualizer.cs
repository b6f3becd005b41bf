using Game;

namespace LightUtility;

/// <summary>Samples one quantity of its object in every frame. While the developers' overlay is on, it draws the last samples as a graph.</summary>
[Unused("For developers, who add it by hand.")]
public class MovementVisualizer : Component
{
    public enum Mode
    {
        None, Custom, VelocityX, VelocityY, VelocityZ, PositionX, PositionY, PositionZ, RotationX, RotationY, RotationZ, ScaleX, ScaleY, ScaleZ,
    }

    public readonly record struct Sample(float val, double time);

    public int m_TargetFPS = 60;
    public Mode m_Mode;
    public Color m_Color = new(1, 1, 0);
    public int m_SampleCount = 300;

    /// <summary>What the screen spans: seconds from its left edge on, and values around its middle.</summary>
    public float m_ViewWidth = 5, m_ViewWidthOffset, m_ViewHeight = 5, m_ViewHeightOffset;

    public readonly Queue<Sample> m_Samples = [];

    double m_MinTime, m_LastTime;
    Vector3 m_LastPosition;
    Graph? m_Graph;

    public float CustomValue { get; set; }

    protected override void OnStart() => (m_LastTime, Application.FrameRate) = (Clock.RealTime, m_TargetFPS);
    protected override void OnDisabled() => m_Graph?.Owner.Destroy();

    protected override void OnLateFrame()
    {
        if (m_Mode != Mode.None) Record(Clock.RealTime);
        if (m_Mode == Mode.None || !DebugInfoUI.show) m_Graph?.Owner.Destroy();
        else (m_Graph = m_Graph.IfAlive() ?? Graph.Of(this)).Changed();
    }

    void Record(double now)
    {
        Vector3 position = Owner.Position;
        if (m_Samples.Count == 0) (m_MinTime, m_LastPosition) = (now, position);
        else if (m_Samples.Count >= m_SampleCount) m_MinTime = m_Samples.Dequeue().time;
        Vector3 velocity = now > m_LastTime ? (position - m_LastPosition) / (float)(now - m_LastTime) : Vector3.Zero;
        (m_LastPosition, m_LastTime) = (position, now);
        m_Samples.Enqueue(new(m_Mode switch
        {
            Mode.Custom => CustomValue,
            <= Mode.VelocityZ => velocity[m_Mode - Mode.VelocityX],
            <= Mode.PositionZ => position[m_Mode - Mode.PositionX],
            <= Mode.RotationZ => Owner.Angles[m_Mode - Mode.RotationX] / 180,
            _ => Owner.Scale[m_Mode - Mode.ScaleX],
        }, now));
    }

    /// <summary>A line over everything else on the screen.</summary>
    sealed class Graph : Graphic
    {
        const int c_OnTop = 30000;
        const float c_HalfWidth = 1.5f;

        MovementVisualizer m_Source = null!;

        public static Graph Of(MovementVisualizer source)
        {
            SceneObject screen = new(nameof(Graph), Scenes.Kept.Root);
            screen.Add<Canvas>().Order = c_OnTop;
            return (Graph)screen.Add(new Graph { m_Source = source, Color = source.m_Color, Touchable = false });
        }

        protected override void Build(MeshBuilder mesh)
        {
            Vector2 white = mesh.UseWhite();
            uint color = Vertex.Pack(Tinted);
            int before = -1;
            foreach (Sample sample in m_Source.m_Samples)
            {
                Vector2 share = new(((float)(sample.time - m_Source.m_MinTime) - m_Source.m_ViewWidthOffset) / m_Source.m_ViewWidth,
                    (sample.val - m_Source.m_ViewHeightOffset) / m_Source.m_ViewHeight + .5f);
                Vector2 at = Owner.Corner + share * Owner.Size;
                int lower = mesh.Vertex(at - new Vector2(c_HalfWidth), white, color);
                mesh.Vertex(at + new Vector2(c_HalfWidth), white, color);
                if (before >= 0)
                {
                    mesh.Triangle(before, before + 1, lower);
                    mesh.Triangle(before + 1, lower + 1, lower);
                }
                before = lower;
            }
        }
    }
}
