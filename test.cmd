@echo off
rem Builds, and runs all tests that do not need Linux.
dotnet test "%~dp0." -c Release --filter "Needs!=Linux"
