using System.Reflection;

namespace Game;

/// <summary>Marks a field for the <see cref="EmptyFieldChecker"/>.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class CheckNullAttribute : Attribute;

/// <summary>Finds references that were lost while the game ran; those that a template leaves empty, the content check finds.</summary>
public static class EmptyFieldChecker
{
    public static void CheckNull<T>(T instance) where T : class
    {
        Type type = instance.GetType();
        foreach (FieldInfo field in type.GetFields().Where(static field => field.IsDefined(typeof(CheckNullAttribute))))
        {
            object? value = field.GetValue(instance);
            if (ExtensionClass.IsNull(value)) Debugger.LogError($"Find Missing Ref at:{Red(type)} field:{Red(field.Name)}");
            else if (value is object?[] elements)
                foreach ((int index, _) in elements.Index().Where(static element => ExtensionClass.IsNull(element.Item)))
                    Debugger.LogError($"Find Missing Arr Ref at:{Red(type)} Name:{Red(field.Name)} index:{Red(index)}");
        }
    }

    static string Red(object what) => $"<color=\"#ff0000\">{what}</color>";
}
