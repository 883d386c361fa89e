namespace Engine;

public static partial class Physics
{
    private static readonly List<Joint> Breaking = [];

    private static void BreakJoints()
    {
        foreach (var joint in Joints)
        {
            if (joint.IsBroken)
                Breaking.Add(joint);
        }
        foreach (var joint in Breaking)
            joint.Object.Drop(joint);
        Breaking.Clear();
    }
}
