namespace Game;

/// <summary>A point of a pendant's rope, with axes of its own.</summary>
public class HangMass
{
    public float m;
    public Vector2 pos, vel, force;

    /// <summary>Along the rope, away from where it is tied; and across it.</summary>
    public Vector2 up, right;

    public Vector2 WorldToLocal(Vector2 p) => VectorWorldToLocal(p - pos);
    public Vector2 LocalToWorld(Vector2 l) => pos + VectorLocalToWorld(l);
    public Vector2 VectorWorldToLocal(Vector2 v) => new(Vector2.Dot(v, right), Vector2.Dot(v, up));
    public Vector2 VectorLocalToWorld(Vector2 l) => l.X * right + l.Y * up;

    public void init() => force = Vector2.Zero;
    public void applyForce(Vector2 f) => force += f;

    public void simulate(float dt)
    {
        vel += force / m * dt;
        pos += vel * dt;
    }
}
