/*
 * Binds the host's calls to delegates, so that a hot-update module can stand in for single methods
 * of the local server. Each field starts out bound to LocalServerSP. Of walks the fields by
 * reflection and overwrites those for which the given type has a public static method of that name
 * and those parameters, and Guarded wraps that method so that a failure is reported to the
 * module's domain.
 */
using System.Linq.Expressions;
using System.Reflection;

namespace Game;

/// <summary>All that the host calls of the local server: the game's own, unless a hot-update module has static methods of the same names.</summary>
public sealed class LocalServerEntries
{
    public Action<InGameSceneSP.SceneParams, ILGameRuntimeSP.Params, Curve> ServerInit = LocalServerSP.ServerInit;
    public Action ServerStart = LocalServerSP.ServerStart, ServerEnd = LocalServerSP.ServerEnd;
    public Action<float> ServerUpdate = LocalServerSP.ServerUpdate;
    public Action<uint, float, bool, uint> MCreatePlayer = LocalServerSP.MCreatePlayer;
    public Action<uint, Vector2, bool> SendSlitherCmd = LocalServerSP.SendSlitherCmd;
    public Action<string, int, float> MCreateAI = LocalServerSP.MCreateAI;
    public Action<string, int, uint, float, Vector2, Vector2, uint> MCreateGuidePlayer = LocalServerSP.MCreateGuidePlayer;
    public Action<uint, float, int> MAdjustSceneParams = LocalServerSP.MAdjustSceneParams;
    public Action DestroyAllBeans = LocalServerSP.DestroyAllBeans, DestroyAllSlithers = LocalServerSP.DestroyAllSlithers;
    public Action<Vector2, float> MGenerateBean = LocalServerSP.MGenerateBean;
    public Func<uint, bool> IsPlayerAlive = LocalServerSP.IsPlayerAlive;

    public static LocalServerEntries Of(Type server, ModuleDomain domain)
    {
        LocalServerEntries entries = new();
        foreach (FieldInfo entry in typeof(LocalServerEntries).GetFields())
        {
            // The types come from the Invoke of the field's own delegate, so MCreateAI is looked
            // up with (string, int, float). Renaming a field changes which method is sought.
            Type[] takes = [.. entry.FieldType.GetMethod(nameof(Action.Invoke))!.GetParameters().Select(static parameter => parameter.ParameterType)];
            if (server.GetMethod(entry.Name, BindingFlags.Public | BindingFlags.Static, takes) is { } method)
                entry.SetValue(entries, Guarded(method, takes, entry.FieldType, domain));
        }
        return entries;
    }

    /// <summary>What the method throws sets the module aside, and goes on to the caller. The next match has the game's own server.</summary>
    static Delegate Guarded(MethodInfo method, Type[] takes, Type kind, ModuleDomain domain)
    {
        ParameterExpression[] arguments = Array.ConvertAll(takes, Expression.Parameter);
        ParameterExpression error = Expression.Parameter(typeof(Exception));
        Expression setAside = Expression.Call(Expression.Constant(domain), nameof(ModuleDomain.SetAside), null, error);
        // A catch body must have the type of the try body, so the rethrow takes the method's
        // return type: bool for IsPlayerAlive, void for the rest.
        CatchBlock failure = Expression.Catch(error, Expression.Block(setAside, Expression.Rethrow(method.ReturnType)));
        // The same parameter objects serve the call and the lambda, since expression trees match
        // them by reference and not by name.
        return Expression.Lambda(kind, Expression.TryCatch(Expression.Call(method, arguments), failure), arguments).Compile();
    }
}
